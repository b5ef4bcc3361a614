namespace Zentoria.Story.Quests;

public abstract class ObjectiveSpawner : FirstCompletedEntryFollower<ShowRelatedToObjective>
{
    [Authored] bool _defaultShowStatus = false;
    [Authored] ShowRelatedToObjective[] _objectives = [];
    [Authored] QuestSaveDataHolder _questData = null!;

    protected override ShowRelatedToObjective[] Entries => _objectives;

    protected override Observable<ShowRelatedToObjective> Completions =>
        _questData.OnObjectiveCompleted.Select(x => Array.Find(_objectives, y => y.Objective == x.Objective)).Where(static x => x is not null)!;

    protected override bool IsCompleted(ShowRelatedToObjective entry) => _questData.IsObjectiveCompleted(entry.Objective);

    protected override void Apply(ShowRelatedToObjective? entry) => Show(entry?.ShowOnCompleted ?? _defaultShowStatus);

    protected abstract void Show(bool show);
}
