namespace Zentoria.Story.Quests;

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
            _questData.OnObjectiveCompleted.Where(x => _objectives.Any(y => y.Objective == x.Objective))
                .Subscribe(_ => Refresh(fromListening: true)).AddTo(this);
        Refresh(fromListening: false);
    }

    void Refresh(bool fromListening)
    {
        var shown = Array.Find(_objectives, x => _questData.IsObjectiveCompleted(x.Objective) && !(fromListening && x.DontTriggerFromListening));
        foreach (var entry in _objectives) entry.Object.Active = entry == shown;
        if (_defaultActiveObject != null) _defaultActiveObject.Active = shown is null;
    }
}
