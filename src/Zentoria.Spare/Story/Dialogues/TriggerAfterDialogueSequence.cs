using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Dialogues;

/// <summary>Fires when dialogues ended in a certain order, with none of some others between.</summary>
public sealed class TriggerAfterDialogueSequence : BaseTrigger
{
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogueNode = null!;
    [Authored] DialogueNodeData[] _dialoguesToTriggerInOrder = [];
    [Authored] DialogueNodeData[] _dialoguesBreakingTheSequence = [];

    readonly Subject<Unit> onSequenceBroken = new();
    readonly Subject<Unit> onSequenceIncremented = new();
    int reached = -1;

    public Observable<Unit> OnSequenceBroken => onSequenceBroken;
    public Observable<Unit> OnSequenceIncremented => onSequenceIncremented;

    protected override void OnEnabled()
    {
        if (HasNoEffect() || _dialoguesToTriggerInOrder.Length == 0) return;
        _lastDialogueNode.Property.Changes.Subscribe(x =>
        {
            if (x is not null) OnDialogueEnded(x);
        }).AddToEnabled(this);
    }

    public void ResetSequence() => reached = -1;

    void OnDialogueEnded(DialogueNodeData ended)
    {
        if (ReferenceEquals(ended, _dialoguesToTriggerInOrder[reached + 1]))
        {
            reached++;
            if (reached < _dialoguesToTriggerInOrder.Length - 1)
            {
                onSequenceIncremented.OnNext(Unit.Default);
                return;
            }
            ResetSequence();
            Trigger();
        }
        else if (_dialoguesBreakingTheSequence.Contains(ended) || _dialoguesToTriggerInOrder.Contains(ended))
        {
            ResetSequence();
            onSequenceBroken.OnNext(Unit.Default);
        }
    }
}
