using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Widgets;

namespace Zentoria.Dictionary.Display;

/// <summary>Draws everything on its object again when furigana come or go.</summary>
public sealed class RefreshAfterFuriganaStatusChanged : Component
{
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    protected override void OnStart()
    {
        var refreshables = Object.GetAll<IRefreshable>().ToArray();
        _furiganaSaveData.OnOptionChanged.Subscribe(_ => Array.ForEach(refreshables, static x => x.Refresh())).AddTo(this);
    }
}

/// <summary>Hides the furigana of the word on the screen, in the mode word by word.</summary>
[Requires(typeof(Toggle))]
public sealed class SetFuriganaHideOptionForWordToggle : Component
{
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;
    [Authored] ExempleSentencesFromEntryDataSetter _exempleSentence = null!;
    [Authored] ConjugationTableDataSetter _conjugations = null!;

    DictionaryEntryDataContainer dictionaryData = null!;
    Toggle toggle = null!;

    protected override void OnCreated()
    {
        toggle = Get<Toggle>()!;
        dictionaryData = GetInParents<DictionaryEntryDataContainer>()!;
        toggle.Changed.Subscribe(OnToggleChanged).AddTo(this);
    }

    protected override void OnEnabled() => dictionaryData.Property.Subscribe(entry =>
    {
        if (entry is not null) toggle.IsOn = !_furiganaSaveData.ShouldHaveFurigana(entry.Key);
    }).AddToEnabled(this);

    void OnToggleChanged(bool isHidden)
    {
        if (dictionaryData.Value is not { } entry || !_furiganaSaveData.ShowFurigana(entry, !isHidden)) return;
        _exempleSentence.Refresh();
        _conjugations.Refresh();
    }
}

/// <summary>Offers <see cref="SetFuriganaHideOptionForWordToggle"/> where there is something to hide.</summary>
public sealed class WordEntryFuriganaOptionDisplayer : WidgetWithContent
{
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    protected override void OnEnabled() => GetInParents<DictionaryEntryDataContainer>()!.Property
        .Subscribe(x => Show(_furiganaSaveData.OptionProperty.Value == (int)FuriganaMode.WordByWord && x is { Word.HasKanji: true })).AddToEnabled(this);
}
