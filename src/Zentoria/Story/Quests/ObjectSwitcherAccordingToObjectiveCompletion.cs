using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

public sealed class ObjectSwitcherAccordingToObjectiveCompletion : CompletionSwitcher
{
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] QuestObjective _objective = null!;
    [Authored] bool _dontListenToObjectiveCompletion = false;

    protected override bool IsCompleted => _questSavedData.IsObjectiveCompleted(_objective);

    protected override Observable<Unit> Completion => _dontListenToObjectiveCompletion ? Observable.Empty<Unit>()
        : _questSavedData.OnObjectiveCompleted.Where(x => x.Objective == _objective).AsUnitObservable();
}
