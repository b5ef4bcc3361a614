using Zentoria.Dictionary.Discoveries;
using Zentoria.Interface.Filters;
using Zentoria.Interface.Screens;

namespace Zentoria.Dictionary.Kanjidex.Lists;

/// <summary>The kanji that the views beneath it show.</summary>
public sealed class KanjiModelReactiveDataContainer : ReactivePropertyDataContainer<KanjiModel?>;

/// <summary>A kanji that two screens share.</summary>
public sealed class KanjiModelVariable : ReactiveVariable<KanjiModel?>;

/// <summary>The part of kanji that the views beneath it show.</summary>
public sealed class KanjiRadicalModelReactiveDataContainer : ReactivePropertyDataContainer<KanjiRadicalModel?>;

public sealed class KanjiFilterDataContainer : FilterDataContainer<KanjiModelFitler>;

public sealed class KanjiRadicalFilterDataContainer : FilterDataContainer<KanjiRadicalModelFitler>;

public interface IReactiveKanjiList
{
    ReadOnlyValue<KanjiModel[]> List { get; }
    ReadOnlyValue<KanjiModel?> SelectedElement { get; }
    void Select(KanjiModel? kanji);
}

public sealed class KanjiListDataContainer : FilteredListDataContainer<KanjiModel, KanjiModelFitler>, IReactiveKanjiList
{
    [Authored] bool _hasFilter = true;

    protected override KanjiModelFitler? CreateFilter() => _hasFilter ? new KanjiModelFitler() : null;

    protected override KanjiModel? GetFirst(KanjiModel[] list) => Array.Find(list, static x => x.IsUnlocked);
}

public sealed class KanjiRadicalListDataContainer : FilteredListDataContainer<KanjiRadicalModel, KanjiRadicalModelFitler>
{
    protected override KanjiRadicalModelFitler CreateFilter() => new();
}

/// <summary>Fills the list beside it with the kanji of the game whenever its screen opens.</summary>
[Requires(typeof(KanjiListDataContainer))]
public sealed class KanjidexListDataSetter : Component
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] bool _onlyIncludeUnlockedKanji = false;

    protected override void OnStart() => GetInParents<UIScreenDisplayer>()!.Screen.IsInStack.Where(static x => x)
        .Subscribe(_ => Get<KanjiListDataContainer>()!.SetList(_wordSavedData.GetAllKanjis(_onlyIncludeUnlockedKanji))).AddTo(this);
}

/// <summary>Fills the list beside it with the parts of kanji whenever its screen opens.</summary>
[Requires(typeof(KanjiRadicalListDataContainer))]
public sealed class KanjidexRadicalListDataSetter : Component
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] bool _onlyIncludeUnlockedKanji = false;

    protected override void OnStart() => GetInParents<UIScreenDisplayer>()!.Screen.IsInStack.Where(static x => x)
        .Subscribe(_ => Get<KanjiRadicalListDataContainer>()!.SetList(_wordSavedData.GetAllRadicals(_onlyIncludeUnlockedKanji))).AddTo(this);
}

/// <summary>Fills the list beside it with the kanji that hold the chosen part.</summary>
[Requires(typeof(KanjiListDataContainer))]
public sealed class KanjiListFromRadicalDataSetter : Component
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] bool _onlyUnlockedKanji = true;

    protected override void OnEnabled() => GetInParents<KanjiRadicalModelReactiveDataContainer>()!.Property.Subscribe(x =>
        Get<KanjiListDataContainer>()!.SetList(
            x is null ? []
            : [.. _wordSavedData.GetKanjiFromRadical(x.Radical.Key, _onlyUnlockedKanji).OrderBy(static y => y.KanjiEntry.Index)])).AddToEnabled(this);
}

/// <summary>Hands the chosen kanji to the views beneath it.</summary>
[Requires(typeof(KanjiModelReactiveDataContainer))]
public sealed class KanjiListSelectedElementDataSetter : Component
{
    protected override void OnCreated() => GetInParents<IReactiveKanjiList>()!.SelectedElement
        .Subscribe(x => Get<KanjiModelReactiveDataContainer>()!.SetValue(x)).AddTo(this);
}

[Requires(typeof(KanjiRadicalModelReactiveDataContainer))]
public sealed class KanjiRadicalListSelectedElementDataSetter : Component
{
    protected override void OnCreated() => GetInParents<KanjiRadicalListDataContainer>()!.SelectedElement
        .Subscribe(x => Get<KanjiRadicalModelReactiveDataContainer>()!.SetValue(x)).AddTo(this);
}

[Requires(typeof(KanjiModelReactiveDataContainer))]
public sealed class KanjiModelDataSetterFromVariable : Component
{
    [Authored] KanjiModelVariable _variable = null!;

    protected override void OnEnabled() => Get<KanjiModelReactiveDataContainer>()!.SetValue(_variable.Value);
}

/// <summary>What there is to filter by in the full list beside it.</summary>
[Requires(typeof(KanjiListDataContainer))]
public sealed class KanjidexExistingFilterDataContainer : Component
{
    readonly ObservableValue<string[]> existingSchoolGrades = new([]);
    readonly ObservableValue<int[]> existingFrequencies = new([]);
    readonly ObservableValue<int[]> existingStrokeCounts = new([]);

    public ReadOnlyValue<string[]> ExistingSchoolGrades => existingSchoolGrades;
    public ReadOnlyValue<int[]> ExistingFrequencies => existingFrequencies;
    public ReadOnlyValue<int[]> ExistingStrokeCounts => existingStrokeCounts;

    protected override void OnCreated() => Get<KanjiListDataContainer>()!.FullList.Subscribe(kanji =>
    {
        existingSchoolGrades.SetValue([.. kanji.Select(static x => x.KanjiEntry.SchoolGrade).Distinct().Order()]);
        existingFrequencies.SetValue([.. kanji.Select(static x => x.KanjiEntry.FrequencyInt).Distinct()]);
        existingStrokeCounts.SetValue([.. kanji.Select(static x => x.KanjiEntry.Stroke).Distinct().Order()]);
    }).AddTo(this);
}

/// <summary>What there is to filter by in the full list beside it.</summary>
[Requires(typeof(KanjiRadicalListDataContainer))]
public sealed class KanjidexRadicalExistingFilterDataContainer : Component
{
    readonly ObservableValue<int[]> existingStrokeCounts = new([]);

    public ReadOnlyValue<int[]> ExistingStrokeCounts => existingStrokeCounts;

    protected override void OnCreated() => Get<KanjiRadicalListDataContainer>()!.FullList
        .Subscribe(radicals => existingStrokeCounts.SetValue([.. radicals.Select(static x => x.Radical.Stroke).Distinct().Order()])).AddTo(this);
}
