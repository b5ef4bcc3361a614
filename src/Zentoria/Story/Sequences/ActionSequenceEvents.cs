namespace Zentoria.Story.Sequences;

/// <summary>Knows which scripted scenes run, so that others can keep out of their way.</summary>
public sealed class ActionSequenceEvents : AppWide<ActionSequenceEvents>
{
    readonly ObservableList<ActionSequenceStarter> currentActionSequences = new();
    readonly Subject<ActionSequenceStarter> onActionSequenceStarted = new();
    readonly Subject<(ActionSequenceStarter Sequence, bool Canceled)> onActionSequenceFinished = new();

    public ObservableList<ActionSequenceStarter> CurrentActionSequences => currentActionSequences;
    public Observable<ActionSequenceStarter> OnActionSequenceStarted => onActionSequenceStarted;
    public Observable<(ActionSequenceStarter Sequence, bool Canceled)> OnActionSequenceFinished => onActionSequenceFinished;
    public bool ShouldHideUI => IsAny(static x => x.HideUI);
    public bool ShouldPreventPlayerMovementInput => IsAny(static x => x.PreventPlayerMovement);
    public bool IsActionSequenceRelatedToPlayerRunning => IsAny(static x => x.IsRelatedToPlayer);

    public bool IsThereAnyUnskippableActionSequenceRelatedToPlayer() => IsAny(static x => x is { IsRelatedToPlayer: true, AllowSkip: false });

    public void StartSequence(ActionSequenceStarter sequence)
    {
        currentActionSequences.Add(sequence);
        onActionSequenceStarted.OnNext(sequence);
    }

    public void FinishSequence(ActionSequenceStarter sequence, bool canceled)
    {
        currentActionSequences.Remove(sequence);
        onActionSequenceFinished.OnNext((sequence, canceled));
    }

    /// <summary>Asked every frame. One whose object is gone counts no more.</summary>
    bool IsAny(Func<ActionSequenceStarter, bool> condition)
    {
        for (var i = 0; i < currentActionSequences.Count; i++)
            if (currentActionSequences[i] is { IsDestroyed: false } sequence && condition(sequence)) return true;
        return false;
    }
}
