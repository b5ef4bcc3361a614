using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Dialogues;

public sealed class TriggerAfterDialogues : BaseTrigger
{
    [Authored] float _delaySec = 0;
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogueNode = null!;
    [Authored] DialogueNodeData[] _triggers = [];

    protected override void OnEnabled()
    {
        if (HasNoEffect()) return;
        _lastDialogueNode.Property.Changes.DelayInSec(_delaySec).Where(x => _triggers.Contains(x)).Subscribe(_ => Trigger()).AddToEnabled(this);
    }
}
