using Zentoria.Engine.Canvas;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Containers;

namespace Zentoria.Story.Quests.Views;

/// <summary>Types what is to be done next whenever that changes.</summary>
public sealed class CurrentObjectiveDisplayView : Component, IRefreshable
{
    const int FramesUnchanged = 2;

    [Authored] QuestSaveDataHolder _questSaveData = null!;
    [Authored] Text _currentObjectiveText = null!;
    [Authored] TextTyper _objectiveTyper = null!;
    [Authored] bool _displayWhenActive = false;

    protected override void OnStart() => _questSaveData.CurrentObjective.Quiet(FramesUnchanged).Subscribe(objective =>
    {
        if (Object.ActiveInHierarchy) Display(objective);
        else _displayWhenActive = true;
    }).AddTo(this);

    protected override void OnEnabled()
    {
        if (!_displayWhenActive) return;
        _displayWhenActive = false;
        Refresh();
    }

    public void Refresh() => Display(_questSaveData.CurrentObjective.Value);

    void Display(QuestObjective? objective)
    {
        _currentObjectiveText.Value = objective?.GetDescription().TrimEnd() ?? "";
        if (objective is not null) _objectiveTyper.TypeCurrentText();
    }
}

public sealed class CurrentQuestIconView : BasicImage
{
    [Authored] QuestSaveDataHolder _questSaveData = null!;
    [Authored] QuestIcons _icons = null!;

    protected override void OnStart() => _questSaveData.CurrentQuest.Where(static x => x is not null).BatchPerFrame()
        .Subscribe(x => SetSprite(_icons.GetQuestIcon(_questSaveData.GetQuestData(x[^1])))).AddTo(this);
}
