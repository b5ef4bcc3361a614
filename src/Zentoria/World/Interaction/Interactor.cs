using Zentoria.Engine.Animation;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.TapToWalk;
using Zentoria.World.Vehicles;

namespace Zentoria.World.Interaction;

/// <summary>Knows what is within the player's reach, which of it is meant, and runs one interaction at a time.</summary>
[Requires(typeof(DirectionDataContainer)), Requires(typeof(Body))]
public sealed class Interactor : Component
{
    const float farthest = 2.5f;
    const float acrossTheRoom = 2.4f;
    const float acrossTable = 3.3f;
    const float besideLine = .5f;
    const float elbowRoom = .9f;
    const int people = 2;
    const float secondsAside = .2f;

    /// <summary>A body's width to either side; above and below one sees both faces from a little farther.</summary>
    static readonly Vector2[] beside = [new(1.2f, 0), new(-1.2f, 0), new(0, -1.2f), new(0, 1.4f)];
    const float aStep = .3f;

    [Authored] float _bouceDeltaOnAutoInteraction = 0.5f;

    readonly ObservableValue<IInteractable?> target = new();
    readonly List<IInteractable> targetCandidates = [];
    readonly List<Collider> found = [];
    readonly List<Collider> before = [];
    readonly Subject<IInteractable> onInteractionStarted = new();
    readonly SerialDisposable interaction = new();
    readonly ObservableValue<bool> isEnabled = new(true);
    DirectionDataContainer directionData = null!;
    Body body = null!;
    IInteractable? currentInteractable;
    /// <summary>Turned to from the very edge of the reach, or over something that lies between: still meant until one walks on.</summary>
    IInteractable? met;
    Vector2 metFrom;
    Vector2? cameBackTo;

    public ReadOnlyValue<IInteractable?> Target => target;
    public Observable<IInteractable> OnInteractionStarted => onInteractionStarted;

    /// <summary>Whether the player may interact at all at present.</summary>
    public new ReadOnlyValue<bool> Enabled => isEnabled;

    /// <summary>Where one interacts from, once one has made room.</summary>
    public Vector2 StandsAt { get; private set; }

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
        if (!isEnabled.Value) return;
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
        StandsAt = interactable.IsImpactingInteractorDirection ? MakeRoom(interactable) : Position;
        interactable.PreInteractionAction(this);
        interaction.Disposable = ActionOf(interactable).Subscribe(_ => currentInteractable = null);
        if (!interactable.IsImpactingInteractorDirection) return;
        directionData.SetIsSpinning(false);
        directionData.SetDirection(PositionOf(interactable) - StandsAt);
    }

    /// <summary>Nobody talks to somebody in whom they stand, or with their back in somebody else's face.</summary>
    /// <returns>Where one stands then.</returns>
    Vector2 MakeRoom(IInteractable other)
    {
        var place = PositionOf(other);
        if (other.Priority <= 0 || Position.DistanceTo(place) >= elbowRoom && !IsCovering(Position, other)
            || Get<PersonRenderer>() is { Posture: not MapPosture.Stands } || IsOnBoard) return Position;
        var obstacles = new Obstacles(LayerMask.Of(0), Get<Collider>());
        var free = Array.FindAll(beside, x => obstacles.IsFree(place + x, Get<Collider>()!.Bounds.Size.X / 2) && !IsCovering(place + x, other));
        if (free.Length == 0) return Position;
        var goal = place + free.OrderByDescending(x => FaceToFace.SightOf(place + x, place)).ThenBy(x => Position.DistanceTo(place + x)).First();
        TweenRunner.Current.To(Transform, static x => x.Position, static (x, p) => x.Position = p, new Vector3(goal, Transform.Position.Z), secondsAside);
        return goal;
    }

    bool IsCovering(Vector2 from, IInteractable other)
    {
        PhysicsSystem.Current.OverlapCircle(from + new Vector2(0, besideLine), besideLine, LayerMask.Of(people), found);
        return found.Exists(x => x.Get<IInteractable>() is { Priority: > 0 } somebody && somebody != other && FaceToFace.Hides(from, PositionOf(somebody)));
    }

    /// <summary>Goes on where the journey was left, perhaps in the middle of a conversation.</summary>
    public void ComeBack() => cameBackTo = Position;

    public void Enable(bool enable) => isEnabled.SetValue(enable);

    public void StopCurrentInteraction() => currentInteractable?.CancelInteraction();

    public bool IsPartOfTargetCandidate(IInteractable interactable) => targetCandidates.Contains(interactable);

    Observable<Unit> ActionOf(IInteractable interactable) => interactable.Transform.Object.Get<IInteractionAnimator>() is { } animator
        ? animator.Animate(this).Then(_ => interactable.InteractionAction(this))
        : interactable.InteractionAction(this);

    void StepBack() => body.MoveTo(body.Position - directionData.CurrentDirection.ToVector2() * _bouceDeltaOnAutoInteraction);

    void RefreshTarget() => target.SetValue(isEnabled.Value ? FindBest() ?? FindAgain() : null);

    /// <summary>Until one walks on, whoever one looked at on leaving is still meant, as <see cref="met"/> was then.</summary>
    IInteractable? FindAgain()
    {
        if (cameBackTo is not { } place || Position.DistanceTo(place) >= aStep || IsOnBoard) return null;
        return FindNearest(farthest, static (me, place) => me.IsFaced(place));
    }

    /// <summary>The most important one, of things the one that the task is about, of those the one in front, of those the nearest.</summary>
    IInteractable? FindBest()
    {
        IInteractable? best = null;
        (int Priority, bool IsMarked, bool IsFaced, float Nearness) bestRank = default;
        foreach (var candidate in targetCandidates)
        {
            if (!candidate.IsReady) continue;
            var place = PositionOf(candidate);
            var rank = (candidate.Priority, candidate is { Priority: <= 0, IsMarked: true }, IsFaced(place), -Position.DistanceTo(place));
            if (best is not null && rank.CompareTo(bestRank) <= 0) continue;
            (best, bestRank) = (candidate, rank);
        }
        if (IsStillMeant(met) && !(best?.Priority > met!.Priority)) return met;
        if (best is { Priority: > 0 }) return best;
        return FindFaced(besideThing: best is { Priority: 0 }) ?? (best is not null && IsInNobodysWay(best) ? FindRatherThan(best) : null) ?? best;
    }

    /// <summary>Such as what only has a name, or lies behind one's back.</summary>
    bool IsInNobodysWay(IInteractable thing) => thing.Priority < 0 || !thing.IsMarked && Ahead(PositionOf(thing)) < 0;

    /// <summary>Whoever looks at somebody does not mean the stool behind them, nor the bowl that is being made there.</summary>
    IInteractable? FindRatherThan(IInteractable thing)
    {
        if (IsOnBoard) return null;
        return FindNearest(farthest, IsFaced(PositionOf(thing))
            ? static (me, place) => me.IsFaced(place)
            : static (me, place) => me.IsFaced(place) || me.Ahead(place) > me.Position.DistanceTo(place) / 2);
    }

    bool IsOnBoard => Get<PotentialPassenger>() is { CurrentCarrier: not null };

    bool IsFaced(Vector2 place) => directionData.CurrentDirection.IsFacing(Position, place);

    float Ahead(Vector2 place) => Vector2.Dot(directionData.CurrentDirection.ToVector2(), place - Position);

    /// <summary>Whoever one looks at hears one a few steps away, and over the hearth or counter before them.</summary>
    /// <param name="besideThing">There is something to look at, too: then only whoever stands behind it is meant.</param>
    IInteractable? FindFaced(bool besideThing)
    {
        if (IsOnBoard) return null;
        if (!besideThing && Get<PersonRenderer>() is { Posture: not MapPosture.Stands } && FindNeighbour() is { } neighbour) return neighbour;
        var ahead = directionData.CurrentDirection.ToVector2();
        foreach (var distance in (ReadOnlySpan<float>)[acrossTheRoom - besideLine, acrossTable - besideLine])
        {
            PhysicsSystem.Current.OverlapCircle(Position + ahead * distance, besideLine, LayerMask.Of(people), found);
            foreach (var collider in found)
                if (collider.Get<IInteractable>() is { Priority: > 0, IsReady: true } somebody
                    && (!besideThing && Position.DistanceTo(PositionOf(somebody)) < acrossTheRoom || IsSomethingBefore(ahead))) return somebody;
        }
        return null;
    }

    /// <summary>Whoever sits cannot turn to the seats beside theirs without getting up.</summary>
    IInteractable? FindNeighbour() => FindNearest(acrossTheRoom, static (me, place) => Math.Abs(place.Y - me.Position.Y) < besideLine);

    IInteractable? FindNearest(float reach, Func<Interactor, Vector2, bool> isMeant)
    {
        PhysicsSystem.Current.OverlapCircle(Position, reach, LayerMask.Of(people), found);
        IInteractable? nearest = null;
        foreach (var collider in found)
        {
            if (collider.Get<IInteractable>() is not { Priority: > 0, IsReady: true } somebody) continue;
            var place = PositionOf(somebody);
            var distance = Position.DistanceTo(place);
            if (distance < reach && isMeant(this, place)) (nearest, reach) = (somebody, distance);
        }
        return nearest;
    }

    /// <summary>One gets no nearer.</summary>
    bool IsSomethingBefore(Vector2 ahead)
    {
        PhysicsSystem.Current.OverlapPoint(Position + ahead * besideLine, LayerMask.Of(0), before);
        return before.Exists(x => !x.IsTrigger && x.Object != Object);
    }

    bool IsStillMeant(IInteractable? one) =>
        one.Exists() && one.Transform.Object.ActiveInHierarchy && Position.DistanceTo(metFrom) < aStep && Position.DistanceTo(PositionOf(one)) < farthest;

    /// <summary>Where one stands to meet it, which is below what hangs high on a wall.</summary>
    public static Vector2 PositionOf(IInteractable interactable) =>
        interactable.Transform.Position.ToVector2() + (interactable.Transform.Object.Get<CircleCollider>()?.Offset ?? Vector2.Zero);

    /// <summary>So far around that place it is in reach of whoever comes within arm's length.</summary>
    public static float RadiusOf(IInteractable interactable) => interactable.Transform.Object.Get<CircleCollider>()?.Radius ?? 0;
}
