namespace Zentoria.Story.Quests;

/// <summary>Shows one object before an objective is completed and another one afterwards.</summary>
public sealed class ObjectSwitcherAccordingToObjectiveCompletion : Component
{
    [Authored] SceneObject? _notCompletedObject = null;
    [Authored] SceneObject? _completedObject = null;
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] QuestObjective _objective = null!;
    [Authored] bool _dontListenToObjectiveCompletion = false;

    protected override void OnCreated()
    {
        var isCompleted = _questSavedData.IsObjectiveCompleted(_objective);
        Switch(isCompleted);
        if (isCompleted || _dontListenToObjectiveCompletion) return;
        _questSavedData.OnObjectiveCompleted.Where(x => x.Objective == _objective).Subscribe(_ => Switch(true)).AddTo(this);
    }

    void Switch(bool isCompleted) => ObjectSwitching.Show(_notCompletedObject, _completedObject, isCompleted);
}

static class ObjectSwitching
{
    /// <summary>Either object may be missing.</summary>
    public static void Show(SceneObject? before, SceneObject? after, bool isAfter)
    {
        if (after != null) after.Active = isAfter;
        if (before != null) before.Active = !isAfter;
    }
}
