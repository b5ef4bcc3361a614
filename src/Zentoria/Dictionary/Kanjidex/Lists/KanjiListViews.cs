using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Kanjidex.Lists;

/// <summary>A cell for each kanji of the list above.</summary>
[Requires(typeof(RecyclingList))]
public sealed class KanjiListView : Component
{
    protected override void OnCreated() => Get<RecyclingList>()!.Follow(GetInParents<IReactiveKanjiList>()!.List,
        static (cell, kanji) => cell.Get<KanjiModelReactiveDataContainer>()!.SetValue(kanji)).AddTo(this);
}

/// <summary>A cell for each part of kanji of the list above.</summary>
[Requires(typeof(RecyclingList))]
public sealed class KanjiRadicalListView : Component
{
    protected override void OnCreated() => Get<RecyclingList>()!.Follow(GetInParents<KanjiRadicalListDataContainer>()!.List,
        static (cell, radical) => cell.Get<KanjiRadicalModelReactiveDataContainer>()!.SetValue(radical)).AddTo(this);
}

public sealed class KanjiListResultCountView : BasicText
{
    [Authored] GameText _all = new();
    /// <summary>While some of the list are not known yet.</summary>
    [Authored] GameText _some = new();

    protected override void OnEnabled() => GetInParents<IReactiveKanjiList>()!.List.Subscribe(list =>
    {
        var met = list.Count(static x => x.IsUnlocked);
        SetText((met == list.Length ? _all : _some).Replace("#VALUE", met.ToCultureString()).Replace("#TOTAL", list.Length.ToCultureString()));
    }).AddToEnabled(this);
}

public sealed class KanjiRadicalListResultCountView : BasicText
{
    [Authored] GameText _gameText = new();

    protected override void OnEnabled() => GetInParents<KanjiRadicalListDataContainer>()!.List
        .Subscribe(list => SetText(_gameText.ToString().Replace("#VALUE", list.Length.ToCultureString()))).AddToEnabled(this);
}

public sealed class SelectKanjiInListButton : BasicButton
{
    [Authored] bool _disableNotUnlocked = false;
    [Authored] bool _allowUnselectOnClick = false;

    protected override void OnStart()
    {
        base.OnStart();
        this.FollowKanji(x => Enable(x is not null && (x.IsUnlocked || !_disableNotUnlocked)));
    }

    protected override void ClickAction()
    {
        var list = GetInParents<IReactiveKanjiList>()!;
        var kanji = GetInParents<KanjiModelReactiveDataContainer>()!.Value;
        list.Select(_allowUnselectOnClick && kanji == list.SelectedElement.Value ? null : kanji);
    }
}

public sealed class SelectKanjiRadicalInListButton : BasicButton
{
    protected override void ClickAction() =>
        GetInParents<KanjiRadicalListDataContainer>()!.Select(GetInParents<KanjiRadicalModelReactiveDataContainer>()!.Value);
}

/// <summary>Colours a cell while its kanji is chosen or not yet met.</summary>
[Requires(typeof(Graphic))]
public sealed class KanjiStatusColorView : Component
{
    [Authored] GameColor _selectedColor = null!;
    [Authored] GameColor _notUnlockedColor = null!;

    protected override void OnStart()
    {
        var graphic = Get<Graphic>()!;
        var _defaultColor = graphic.Color;
        GetInParents<IReactiveKanjiList>()!.SelectedElement.CombineLatest(GetInParents<KanjiModelReactiveDataContainer>()!.Property,
            (selected, kanji) =>
                selected is not null && selected == kanji ? _selectedColor.Color
                : kanji is { IsUnlocked: true } ? _defaultColor : _notUnlockedColor.Color)
            .Subscribe(x => graphic.Color = x).AddTo(this);
    }
}

[Requires(typeof(Graphic))]
public sealed class KanjiRadicalStatusColorView : Component
{
    [Authored] GameColor _selectedColor = null!;

    protected override void OnStart()
    {
        var graphic = Get<Graphic>()!;
        var _defaultColor = graphic.Color;
        GetInParents<KanjiRadicalListDataContainer>()!.SelectedElement.CombineLatest(GetInParents<KanjiRadicalModelReactiveDataContainer>()!.Property,
            (selected, radical) => selected is not null && selected == radical ? _selectedColor.Color : _defaultColor)
            .Subscribe(x => graphic.Color = x).AddTo(this);
    }
}

/// <summary>A year of school in the legend.</summary>
public sealed class SchoolGradeElementView : Component
{
    const string elementarySchoolKey = "Basic/ElementarySchool";
    const string juniorHighSchoolKey = "Basic/JuniorHighSchool";

    static readonly string[] grades = ["1", "2", "3", "4", "5", "6", "J1", "J2", "J3"];

    [Authored] string _schoolGrade = "";
    [Authored] Text _gradeText = null!;
    [Authored] Text _ageText = null!;
    [Authored] Text? _establishmentText = null;
    [Authored] Image _schoolGradeImage = null!;
    [Authored] SceneObject _selectedObject = null!;

    bool IsJuniorHighSchool => _schoolGrade.StartsWith('J');

    protected override void OnStart()
    {
        if (SchoolGradeConstants.GetColorFromSchoolGrade(_schoolGrade) is { } color) _schoolGradeImage.Color = color;
        _gradeText.Value = _schoolGrade;
        _ageText.Value = Array.IndexOf(grades, _schoolGrade) is >= 0 and var year ? $"{year + 6}-{year + 7}" : "?";
        if (_establishmentText != null) _establishmentText.Value = new LocalizedString(IsJuniorHighSchool ? juniorHighSchoolKey : elementarySchoolKey);
    }

    protected override void OnEnabled() => GetInParents<KanjiListDataContainer>()!.SelectedElement
        .Subscribe(x => _selectedObject.Active = x?.KanjiEntry.SchoolGrade == _schoolGrade).AddToEnabled(this);
}

/// <summary>Stands there while the player has met none of the list, and says whether that is because of the search.</summary>
public sealed class EmptyKanjiListText : BasicText
{
    [Authored] GameText _noneMet = new();
    [Authored] GameText _noneFound = new();

    protected override void OnStart()
    {
        var data = GetInParents<KanjiListDataContainer>()!;
        data.List.Subscribe(list =>
        {
            SetText(HasMetAny(data.FullList.Value) ? _noneFound : _noneMet);
            Object.Active = !HasMetAny(list);
        }).AddTo(this);
    }

    static bool HasMetAny(KanjiModel[] kanji) => Array.Exists(kanji, static x => x.IsUnlocked);
}

/// <summary>Its object is there while nothing is left of the list.</summary>
public sealed class EmptyKanjiRadicalListDisplayer : Component
{
    protected override void OnStart() => GetInParents<KanjiRadicalListDataContainer>()!.List.Subscribe(x => Object.Active = x.Length == 0).AddTo(this);
}
