using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;

namespace Zentoria.World.Interaction;

/// <summary>Knows what is within the player's reach, which of it is meant, and runs one interaction at a time.</summary>
[Requires(typeof(DirectionDataContainer)), Requires(typeof(Body))]
public sealed class Interactor : Component
{
    const float farthest = 2.5f;
    const float aStep = .3f;

    [Authored] float _bouceDeltaOnAutoInteraction = 0.5f;

    readonly ObservableValue<IInteractable?> target = new();
    readonly List<IInteractable> targetCandidates = [];
    readonly Subject<IInteractable> onInteractionStarted = new();
    readonly SerialDisposable interaction = new();
    readonly ObservableValue<bool> isEnabled = new(true);
    DirectionDataContainer directionData = null!;
    Body body = null!;
    IInteractable? currentInteractable;
    /// <summary>Turned to from the very edge of the reach, or over something that lies between: still meant until one walks on.</summary>
    IInteractable? met;
    Vector2 metFrom;

    public ReadOnlyValue<IInteractable?> Target => target;
    public Observable<IInteractable> OnInteractionStarted => onInteractionStarted;

    /// <summary>Whether the player may interact at all at present.</summary>
    public new ReadOnlyValue<bool> Enabled => isEnabled;

    Vector2 Position => Transform.Position.ToVector2();

    protected override void OnCreated()
    {
        interaction.AddTo(this);
        directionData = Get<DirectionDataContainer>()!;
        body = Get<Body>()!;
        directionData.MovementProperty.Subscribe(_ => RefreshTarget()).AddTo(this);
        isEnabled.Subscribe(_ => RefreshTarget()).AddTo(this);
    }

    /// <summary>Which of several is meant changes on the way past them, and when they walk about themselves.</summary>
    protected override void OnFrame()
    {
        if (!isEnabled.Value || targetCandidates.Count < 2 && met is null) return;
        if (!IsStillMeant(met)) met = null;
        RefreshTarget();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Get<IInteractable>() is not { } interactable) return;
        if (interactable is AutoInteractor)
        {
            StepBack();
            Interact(interactable);
            return;
        }
        targetCandidates.Add(interactable);
        RefreshTarget();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Get<IInteractable>() is { } interactable && targetCandidates.Remove(interactable)) RefreshTarget();
    }

    public void Interact() => Interact(target.Value);

    public void Interact(IInteractable? interactable)
    {
        if (interactable is null || !isEnabled.Value) return;
        target.SetValue(interactable);
        onInteractionStarted.OnNext(interactable);
        currentInteractable = interactable;
        (met, metFrom) = (interactable, Position);
        interactable.PreInteractionAction(this);
        interaction.Disposable = ActionOf(interactable).Subscribe(_ => currentInteractable = null);
        if (!interactable.IsImpactingInteractorDirection) return;
        directionData.SetIsSpinning(false);
        directionData.SetDirection(PositionOf(interactable) - Position);
    }

    public void Enable(bool enable) => isEnabled.SetValue(enable);

    public void StopCurrentInteraction() => currentInteractable?.CancelInteraction();

    public bool IsPartOfTargetCandidate(IInteractable interactable) => targetCandidates.Contains(interactable);

    Observable<Unit> ActionOf(IInteractable interactable) => interactable.Transform.Object.Get<IInteractionAnimator>() is { } animator
        ? animator.Animate(this).Then(_ => interactable.InteractionAction(this))
        : interactable.InteractionAction(this);

    void StepBack() => body.MoveTo(body.Position - directionData.CurrentDirection.ToVector2() * _bouceDeltaOnAutoInteraction);

    void RefreshTarget() => target.SetValue(isEnabled.Value ? FindBest() : null);

    /// <summary>The most important one, of those the one in front, of those the nearest.</summary>
    IInteractable? FindBest()
    {
        IInteractable? best = null;
        (int Priority, bool IsFaced, float Nearness) bestRank = default;
        foreach (var candidate in targetCandidates)
        {
            var place = PositionOf(candidate);
            var rank = (candidate.Priority, directionData.CurrentDirection.IsFacing(Position, place), -Position.DistanceTo(place));
            if (best is not null && rank.CompareTo(bestRank) <= 0) continue;
            (best, bestRank) = (candidate, rank);
        }
        return IsStillMeant(met) && !(best?.Priority > met!.Priority) ? met : best;
    }

    bool IsStillMeant(IInteractable? one) => one.Exists() && one.Transform.Object.ActiveInHierarchy && Position.DistanceTo(metFrom) < aStep && Position.DistanceTo(PositionOf(one)) < farthest;

    /// <summary>Where one stands to meet it, which is below what hangs high on a wall.</summary>
    public static Vector2 PositionOf(IInteractable interactable) =>
        interactable.Transform.Position.ToVector2() + (interactable.Transform.Object.Get<CircleCollider>()?.Offset ?? Vector2.Zero);

    /// <summary>So far around that place it is in reach of whoever comes within arm's length.</summary>
    public static float RadiusOf(IInteractable interactable) => interactable.Transform.Object.Get<CircleCollider>()?.Radius ?? 0;
}
