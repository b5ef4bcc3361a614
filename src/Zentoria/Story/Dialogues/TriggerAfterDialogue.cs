using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Dialogues;

/// <summary>Fires some seconds after a certain dialogue ended.</summary>
public sealed class TriggerAfterDialogue : BaseTrigger
{
    [Authored] float _delaySec = 0;
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogueNode = null!;
    [Authored] DialogueNodeData _trigger = null!;

    public DialogueNodeData DialogueTrigger => _trigger;

    protected override void OnEnabled()
    {
        if (HasNoEffect()) return;
        _lastDialogueNode.Property.Changes.Where(static x => x is not null).DelayInSec(_delaySec)
            .Where(x => ReferenceEquals(x, _trigger)).Subscribe(_ => Trigger()).AddToEnabled(this);
    }
}
