/*
 * Listens for finished dialogues of one NPC, optionally only canceled ones, and fires after a
 * delay.
 */
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Characters;

/// <summary>Fires when somebody's dialogue ended on a certain node.</summary>
public sealed class TriggerOnNPCDialogueCompleted : BaseTrigger
{
    [Authored] NPCData _npc = null!;
    [Authored] DialogueNodeData _dialogue = null!;
    [Authored] ReactiveDialogueNodeDataHolder _endDialogueData = null!;
    [Authored] bool _onlyIfCanceled = false;
    [Authored] float _delaySec = 0;

    /// <summary>
    /// The end node is compared one frame after the finish event, and the delay starts only if it
    /// matches.
    /// </summary>
    protected override void OnStart() => NPCDialogueManager.OnDialogueFinished
        .Where(x => x.Npc == _npc && (x.Canceled || !_onlyIfCanceled)).DelayFrame(1).Where(_ => _endDialogueData.Value == _dialogue)
        .Subscribe(_ => Later.Seconds(_delaySec, () => Trigger()).AddTo(this)).AddTo(this);
}
