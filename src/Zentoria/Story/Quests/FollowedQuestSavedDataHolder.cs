using Zentoria.Save.Holders;

namespace Zentoria.Story.Quests;

public sealed class SerializableFollowedQuest
{
    /// <summary>Key of the followed quest.</summary>
    public string? Q;
    /// <summary>Key of the quest whose next step was shown, often the same.</summary>
    public string? S;
}

/// <summary>Brings back what the player had before their eyes as the next thing to do; left to itself a journey goes on with the main story.</summary>
public sealed class FollowedQuestSavedDataHolder : JsonBasedSaveData<SerializableFollowedQuest>
{
    [Authored] QuestSaveDataHolder _quests = null!;
    [Authored] QuestArrayDataHolder _gameQuestList = null!;

    readonly SerialDisposable changes = new();

    protected override void ClearContent() => changes.Disposable = null;

    protected override void Load(SerializableFollowedQuest record)
    {
        if (Running(record.Q) is { } followed) _quests.FollowQuest(followed);
        if (_quests.GetCurrentObjectiveFromQuest(Running(record.S)) is { } shown) _quests.FollowObjective(shown);
    }

    protected override void JustAfterLoadProcess(bool hadNoData) =>
        changes.Disposable =
            _quests.CurrentQuest.AsUnitObservable().Merge(_quests.CurrentObjective.AsUnitObservable()).Skip(2).Subscribe(_ => SaveWhileFollowing());

    protected override SerializableFollowedQuest ToSerializableData() => new()
    {
        Q = _quests.CurrentQuest.Value?.Key,
        S = Array.Find(_gameQuestList.Value, x => x.GetObjectives().Contains(_quests.CurrentObjective.Value))?.Key,
    };

    protected override void OnUnloaded() => changes.Dispose();

    /// <summary>When a slot is left, nothing is followed any more; that is not to be saved.</summary>
    void SaveWhileFollowing()
    {
        if (_quests.IsInitialized()) Save();
    }

    NotCompletedQuestData? Running(string? key) => _quests.NotCompletedQuests.FirstOrDefault(x => x.Key == key);
}
