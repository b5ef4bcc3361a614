/*
 * Scene triggers driven by quest progress, each reading the saved state once in OnStart. The three
 * that wait for a completion either fire right then, if it is already reached and they are told
 * to, or subscribe to the save data and fire later after a delay. The last has the opposite test
 * and never subscribes. Subscriptions are tied to their component through AddTo.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Quests;

public sealed class TriggerAfterObjectiveCompletion : BaseTrigger
{
    [Authored] double _triggerDelaySec = 0;
    [Authored] Quest _quest = null!;
    [Authored] QuestObjective _objective = null!;
    /// <summary>
    /// Covers only what was completed before the start; that firing is immediate and ignores
    /// _triggerDelaySec.
    /// </summary>
    [Authored] bool _triggerOnStartIfCompleted = false;
    /// <summary>
    /// When set, a completion during play is ignored, so only the check at the start can fire.
    /// </summary>
    [Authored] bool _dontListenObjectiveCompletion = false;
    [Authored] QuestSaveDataHolder _questSavedData = null!;

    protected override void OnStart()
    {
        if (_questSavedData.IsObjectiveCompleted(_objective, _quest))
        {
            if (_triggerOnStartIfCompleted) Trigger();
        }
        else if (!_dontListenObjectiveCompletion)
        {
            // Both quest and objective must match, since the stream carries completions of others
            // too. Take(1) comes before the delay, so the first match ends the listening and is
            // then held back.
            _questSavedData.OnObjectiveCompleted.Where(x => x.Quest == _quest && x.Objective == _objective).Take(1)
                .DelaySeconds(_triggerDelaySec).Subscribe(_ => Trigger()).AddTo(this);
        }
    }
}

public sealed class QuestAndObjective
{
    [Authored] public Quest Quest = null!;
    [Authored] public QuestObjective Objective = null!;
}

/// <summary>Fires once all of them are completed, in whatever order.</summary>
public sealed class TriggerAfterObjectivesCompletion : BaseTrigger
{
    [Authored] double _triggerDelaySec = 0;
    [Authored] QuestAndObjective[] _objectives = [];
    [Authored] bool _triggerOnStartIfCompleted = false;
    [Authored] bool _dontListenObjectiveCompletion = false;
    [Authored] QuestSaveDataHolder _questSavedData = null!;

    /// <summary>
    /// Asks the save data anew on each read, so nothing has to be counted here. An empty list
    /// counts as completed.
    /// </summary>
    bool AreCompleted => _objectives.All(x => _questSavedData.IsObjectiveCompleted(x.Objective, x.Quest));

    protected override void OnStart()
    {
        if (AreCompleted)
        {
            if (_triggerOnStartIfCompleted) Trigger();
        }
        else if (!_dontListenObjectiveCompletion)
        {
            // The delay runs from each completion event and the whole list is checked only
            // afterwards. With a delay of 2, A done at 0 and B at 1, the event of A arrives at 2,
            // finds both done and fires; Take(1) then drops the event of B.
            _questSavedData.OnObjectiveCompleted.DelaySeconds(_triggerDelaySec).Where(_ => AreCompleted).Take(1).Subscribe(_ => Trigger()).AddTo(this);
        }
    }
}

public sealed class TriggerAfterQuestCompletion : BaseTrigger
{
    [Authored] double _triggerDelaySec = 0;
    [Authored] Quest _quest = null!;
    [Authored] QuestSaveDataHolder _savedData = null!;
    [Authored] bool _triggerOnStartIfCompleted = false;
    [Authored] bool _dontListenCompletion = false;

    protected override void OnStart()
    {
        if (_savedData.IsQuestCompleted(_quest))
        {
            if (_triggerOnStartIfCompleted) Trigger();
        }
        else if (!_dontListenCompletion)
        {
            // The stream carries the quest itself, so comparing it with _quest is enough.
            _savedData.OnQuestCompleted.Where(x => x == _quest).Take(1).DelaySeconds(_triggerDelaySec).Subscribe(_ => Trigger()).AddTo(this);
        }
    }
}

public sealed class TriggerOnStartIfObjectiveNotCompleted : BaseTrigger
{
    [Authored] Quest _quest = null!;
    [Authored] QuestObjective _objective = null!;
    [Authored] QuestSaveDataHolder _questSavedData = null!;

    protected override void OnStart()
    {
        // Tested only here: an objective completed later changes nothing, and one already
        // completed keeps the trigger silent.
        if (!_questSavedData.IsObjectiveCompleted(_objective, _quest)) Trigger();
    }
}
