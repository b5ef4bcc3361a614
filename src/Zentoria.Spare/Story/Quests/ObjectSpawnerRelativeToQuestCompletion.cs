namespace Zentoria.Story.Quests;

public sealed class ObjectSpawnerRelativeToQuestCompletion : FirstCompletedEntryFollower<ShowRelatedToQuest>
{
    [Authored] SceneObject _objectToSpawn = null!;
    [Authored] bool _defaultShowStatus = false;
    [Authored] ShowRelatedToQuest[] _quests = [];
    [Authored] QuestSaveDataHolder _questData = null!;

    protected override ShowRelatedToQuest[] Entries => _quests;

    protected override Observable<ShowRelatedToQuest> Completions =>
        _questData.OnQuestCompleted.Select(x => Array.Find(_quests, y => y.Quest == x)).Where(static x => x is not null)!;

    protected override bool IsCompleted(ShowRelatedToQuest entry) => _questData.IsQuestCompleted(entry.Quest);

    protected override void Apply(ShowRelatedToQuest? entry) => _objectToSpawn.Active = entry?.ShowOnCompleted ?? _defaultShowStatus;
}
