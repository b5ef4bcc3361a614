using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

/// <summary>Waits for several objectives of one quest.</summary>
public sealed class ObjectSwitcherAccordingToObjectivesCompletion : CompletionSwitcher
{
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] QuestObjective[] _objectives = [];
    [Authored] Quest _quest = null!;
    [Authored] bool _dontListenToObjectiveCompletion = false;

    protected override bool IsCompleted => _objectives.All(x => _questSavedData.IsObjectiveCompleted(x, _quest));

    protected override Observable<Unit> Completion =>
        _dontListenToObjectiveCompletion ? Observable.Empty<Unit>() : _questSavedData.OnObjectiveCompleted.Where(_ => IsCompleted).AsUnitObservable();
}

public sealed class ObjectAndObjective
{
    [Authored] public Quest? Quest = null;
    [Authored] public QuestObjective Objective = null!;
    [Authored] public SceneObject Object = null!;
    /// <summary>The object waits until the scene is entered again.</summary>
    [Authored] public bool DontTriggerFromListening = false;
}

/// <summary>Shows the object of the first completed objective, or the default one.</summary>
public sealed class MultipleObjectsSwitcherAccordingToObjectiveCompletion : Component
{
    [Authored] SceneObject? _defaultActiveObject = null;
    [Authored] ObjectAndObjective[] _objectives = [];
    [Authored] QuestSaveDataHolder _questData = null!;
    [Authored] bool _listenToObjectiveCompletion = true;

    protected override void OnCreated()
    {
        if (_listenToObjectiveCompletion)
            _questData.OnObjectiveCompleted.Where(x => _objectives.Any(y => y.Objective == x.Objective)).Subscribe(_ => Refresh(fromListening: true)).AddTo(this);
        Refresh(fromListening: false);
    }

    void Refresh(bool fromListening)
    {
        var shown = Array.Find(_objectives, x => _questData.IsObjectiveCompleted(x.Objective) && !(fromListening && x.DontTriggerFromListening));
        foreach (var entry in _objectives) entry.Object.Active = entry == shown;
        if (_defaultActiveObject != null) _defaultActiveObject.Active = shown is null;
    }
}
