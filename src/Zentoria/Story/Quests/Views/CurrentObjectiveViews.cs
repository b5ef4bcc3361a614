using Zentoria.Engine.Canvas;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Quests.Views;

/// <summary>Types what is to be done next whenever that changes, or how much of it is done.</summary>
public sealed class CurrentObjectiveDisplayView : Component, IRefreshable
{
    const int framesUnchanged = 2;

    [Authored] QuestSaveDataHolder _questSaveData = null!;
    [Authored] QuestBook _book = null!;
    [Authored] Text _currentObjectiveText = null!;
    [Authored] TextTyper _objectiveTyper = null!;
    [Authored] bool _displayWhenActive = false;

    string shown = "";

    protected override void OnStart() => _questSaveData.CurrentObjective.Quiet(framesUnchanged).AsUnitObservable()
        .Merge(LanguageOptions.Instance.OnLanguageChanged).Merge(StoryConditions.Instance.Changed).Subscribe(_ => RefreshWhenSeen()).AddTo(this);

    protected override void OnEnabled()
    {
        if (!_displayWhenActive) return;
        _displayWhenActive = false;
        Refresh();
    }

    public void Refresh() => Display(_questSaveData.CurrentObjective.Value);

    void RefreshWhenSeen()
    {
        if (Object.ActiveInHierarchy) Refresh();
        else _displayWhenActive = true;
    }

    void Display(QuestObjective? objective)
    {
        var text = objective is null ? "" : _book.StepOf(objective, _questSaveData).GetDescription().TrimEnd();
        if (text == shown) return;
        _currentObjectiveText.Value = shown = text;
        if (objective is not null) _objectiveTyper.TypeCurrentText();
    }
}

/// <summary>Names the place where it is to be done while the player is in another one.</summary>
public sealed class CurrentObjectivePlaceView : WidgetWithContent
{
    [Authored] QuestSaveDataHolder _questSaveData = null!;
    [Authored] QuestBook _book = null!;
    [Authored] TalkBook _talks = null!;
    [Authored] Text _name = null!;

    protected override void OnStart() => _questSaveData.CurrentObjective.AsUnitObservable()
        .Merge(LanguageOptions.Instance.OnLanguageChanged).Merge(StoryConditions.Instance.Changed).Subscribe(_ => Refresh()).AddTo(this);

    void Refresh()
    {
        var place = _questSaveData.CurrentObjective.Value is { } objective ? _book.PlaceOf(_book.StepOf(objective, _questSaveData)) : null;
        var isElsewhere = !string.IsNullOrEmpty(place) && place != _talks.PlaceOfScene(Object.Scene!.Path)?.Key;
        if (isElsewhere) _name.Value = GameText.Parse("Place/" + place);
        Show(isElsewhere);
    }
}

/// <summary>Nothing stands there while nothing is to be done.</summary>
public sealed class CurrentObjectiveDisplayer : WidgetWithContent
{
    [Authored] QuestSaveDataHolder _questSaveData = null!;

    protected override void OnStart() => _questSaveData.CurrentObjective.Subscribe(x => Show(x is not null)).AddTo(this);
}

public sealed class CurrentQuestIconView : BasicImage
{
    [Authored] QuestSaveDataHolder _questSaveData = null!;
    [Authored] QuestIcons _icons = null!;

    protected override void OnStart() => _questSaveData.CurrentQuest.Where(static x => x is not null).BatchPerFrame()
        .Subscribe(x => SetSprite(_icons.GetQuestIcon(_questSaveData.GetQuestData(x[^1])))).AddTo(this);
}
