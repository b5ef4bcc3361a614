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
