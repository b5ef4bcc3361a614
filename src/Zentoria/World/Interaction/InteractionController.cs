using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Input;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Bubbles;
using Zentoria.World.Directions;
using Zentoria.World.TapToWalk;
using Zentoria.World.Things;
using Zentoria.World.Vehicles;

namespace Zentoria.World.Interaction;

/// <summary>Lets the player interact by a key or button, and by a tap: at once with what is within reach, else on getting there.</summary>
[Requires(typeof(Interactor))]
public sealed class InteractionController : Component, IControlMapper
{
    // The press that closes a dialogue must not open the next one.
    const int frameDelayBuffer = 2;
    const float aStep = .3f;
    // What people and things look like, as far as taps are concerned; their reach is wider.
    const int pictures = 3;
    const float earshot = 2.4f;
    const float armsLength = 1.2f;
    const float threshold = 0.2f;
    // Above it a tree's crown hides the ground one walks to.
    const float withinSight = 1.6f;

    [Authored] InputActionReference _interactionActionRef = null!;
    /// <summary>What leads on in a talk begins it, too.</summary>
    [Authored] InputActionReference _confirmActionRef = null!;

    readonly SerialDisposable listening = new();
    readonly SerialDisposable greeting = new();
    readonly List<Collider> tapped = [];
    readonly List<Collider> atFeet = [];
    Interactor interactor = null!;
    /// <summary>What was tapped from afar, to be turned to on getting there.</summary>
    IInteractable? goal;
    Vector2 goalPlace;
    /// <summary>So well one will be seen where the way to it ends; one does not stop at a worse place before.</summary>
    Sight goalSight;
    bool isListeningToInput;
    double listeningSince;
    double talkedAt = double.NegativeInfinity;
    Vector2 talkedFrom;

    public InputActionReference ActionRef => _interactionActionRef;

    protected override void OnCreated()
    {
        listening.AddTo(this);
        greeting.AddTo(this);
        interactor = Get<Interactor>()!;
    }

    protected override void OnEnabled() => interactor.Enabled.Quiet(frameDelayBuffer).Subscribe(Listen).AddToEnabled(this);

    protected override void OnDisabled() => Listen(false);

    protected override void OnStart() => Get<ClickToMoveController>()?.WalkCompleted.Where(static isThere => !isThere).Subscribe(_ => goal = null).AddTo(this);

    /// <summary>A press is still meant for the talk that has just ended, unless one has walked on.</summary>
    bool IsStillInTalk => !PressGuard.IsHabitOver(talkedAt) && Transform.Position.ToVector2().DistanceTo(talkedFrom) < aStep;

    protected override void OnFrame()
    {
        if (DialogueManager.Instance is { IsDialogueRunning: true }) (talkedAt, talkedFrom) = (InputSystem.Instance.Time, Transform.Position.ToVector2());
        if (!CanInteract()) return;
        var walk = Get<ClickToMoveController>();
        if (InputUtils.IsWorldTapped())
        {
            greeting.Disposable = null;
            (goal, goalSight) = (FindTapped(), Sight.Hidden);
            if (goal is null && FindPasserBy()?.GetInParents<Greeter>() is { } passerBy) Greet(passerBy, walk);
            if (goal.Exists() && (!IsWithinReach(goal) || SightOf(goal) == Sight.Hidden))
            {
                if (walk is { IsMoving: true }) goalSight = GoTo(goal, walk);
                else if (!IsWithinReach(goal)) goal = null;
            }
        }
        else if (walk is not { IsMoving: true } && goal is not null && !(goal.Exists() && IsWithinReach(goal))) GoAfter(walk);
        if (!goal.Exists() || !IsWithinReach(goal) || walk is { IsMoving: true, IsHeldUp: false } && SightOf(goal) < goalSight) return;
        var reached = goal;
        if (walk is { IsMoving: true }) walk.Cancel();
        Interact(reached);
        goal = null;
    }

    /// <summary>With whatever the marker shows.</summary>
    public void Interact()
    {
        if (!CanInteract() || IsStillInTalk) return;
        if (interactor.Target.Value.Exists()) interactor.Interact();
        else if (Greeter.Near(Transform.Position.ToVector2()) is { } passerBy) Meet(passerBy);
    }

    public void Interact(IInteractable interactable)
    {
        if (CanInteract()) interactor.Interact(interactable);
    }

    /// <summary>Goes there first, as if it had been tapped.</summary>
    public void GoAndInteract(IInteractable interactable)
    {
        if (!CanInteract() || Get<ClickToMoveController>() is not { } walk) return;
        greeting.Disposable = null;
        (goal, goalSight) = (interactable, IsWithinReach(interactable) ? Sight.Hidden : GoTo(interactable, walk));
    }

    public bool CanInteract() => interactor.Enabled.Value && isListeningToInput && SceneLoader.Instance is not { IsLeaving: true };

    public static bool IsInteractingWithUI() => EventSystem.Instance.IsPointerOverInterface();

    void Listen(bool listen)
    {
        if (listen == isListeningToInput) return;
        isListeningToInput = listen;
        if (listen)
        {
            listeningSince = InputSystem.Instance.Time;
            var interact = _interactionActionRef.Action!;
            interact.Enable();
            listening.Disposable = interact.Performed.Merge(_confirmActionRef.Action!.Performed.Where(x => IsMeantForWorld(x.Control)))
                .Where(static _ => !InputUtils.IsInputFieldActive()).Subscribe(_ => Interact());
        }
        else
        {
            _interactionActionRef.Action?.Disable();
            listening.Disposable = null;
        }
    }

    /// <summary>Neither for a button on the screen nor for a screen that has just closed.</summary>
    bool IsMeantForWorld(InputControl? used) => !_interactionActionRef.Action!.Controls.Contains(used)
        && UINavigator.Instance?.Takes(used) != true && !PressGuard.IsTooSoon(listeningSince, used);

    /// <summary>One goes up to them, not to the ground behind their head.</summary>
    void Greet(Greeter passerBy, ClickToMoveController? walk)
    {
        var isDoorMeant = WaysOut.FindDrawn(WorldCamera.Current!.ScreenToWorld(InputUtils.GetMouseUIPosition(false))) is not null;
        if (walk is not { IsMoving: true } || isDoorMeant)
        {
            passerBy.GreetBack(Transform.Position.ToVector2());
            return;
        }
        var place = passerBy.Transform.Position.ToVector2();
        if (IsHeard() && LookFrom(Transform.Position.ToVector2()) > Sight.Hidden) walk.Cancel();
        else if (walk.Meet(place, armsLength + threshold, earshot, LookFrom))
        {
            // Somebody else may have stepped between them.
            greeting.Disposable = walk.WalkCompleted.Take(1).Where(isThere => isThere || IsHeard()).Subscribe(_ => Meet(passerBy));
            return;
        }
        if (IsHeard()) walk.Cancel();
        Meet(passerBy);

        Sight LookFrom(Vector2 from) => FaceToFace.SightOf(from, place);

        bool IsHeard() => Transform.Position.ToVector2().DistanceTo(place) < earshot;
    }

    void Meet(Greeter passerBy)
    {
        if (passerBy.IsDestroyed) return;
        var place = Transform.Position.ToVector2();
        Get<DirectionDataContainer>()!.SetDirection(passerBy.Transform.Position.ToVector2() - place);
        passerBy.GreetBack(place);
    }

    /// <returns>How well one will be seen there.</returns>
    Sight GoTo(IInteractable other, ClickToMoveController walk)
    {
        goalPlace = Interactor.PositionOf(other);
        var reach = armsLength + Interactor.RadiusOf(other);
        // Whoever sits out in the water is spoken to from the bank.
        var best = Sight.Hidden;
        return walk.Meet(goalPlace, reach, other.Priority > 0 ? Math.Max(reach, earshot - threshold) : reach, Look) ? best : Sight.Hidden;

        Sight Look(Vector2 from)
        {
            var sight = FaceToFace.SightOf(from, other);
            if (sight > best) best = sight;
            return sight;
        }
    }

    /// <summary>
    /// Whatever was tapped may have moved on meanwhile, such as a suitcase on its belt. For a carp that comes and goes one waits at the bank.
    /// </summary>
    void GoAfter(ClickToMoveController? walk)
    {
        if (walk is null || !goal.Exists() || Get<DirectionDataContainer>()!.IsMoving.Value) goal = null;
        else if (Interactor.PositionOf(goal).DistanceTo(goalPlace) > threshold) goalSight = GoTo(goal, walk);
        else if (goal.Transform.Object.Get<RideAlong>() is null) goal = null;
    }

    Sight SightOf(IInteractable other) => FaceToFace.SightOf(Transform.Position.ToVector2(), other);

    /// <summary>People can be spoken to over what lies between, such as an empty seat.</summary>
    bool IsWithinReach(IInteractable other) => interactor.IsPartOfTargetCandidate(other)
        || other.Priority > 0 && Vector2.Distance(Transform.Position.ToVector2(), other.Transform.Position.ToVector2()) < earshot;

    /// <summary>A tap on the player means whatever the marker shows, one on a hat the hat and not the wall behind it.</summary>
    IInteractable? FindTapped()
    {
        if (WorldCamera.Current is not { } camera) return null;
        var point = camera.ScreenToWorld(InputUtils.GetMouseUIPosition(false));
        PhysicsSystem.Current.OverlapPoint(point, LayerMask.All, tapped);
        Tapped? best = null;
        foreach (var collider in tapped)
        {
            // A vehicle's reach is as wide as the quay it lies at; it is meant by its picture alone. What has only its name to tell is in nobody's way until
            // one stands before it.
            if (FindAround<IInteractable>(collider) is { IsReady: true } interactable && (interactable.Priority >= 0 || interactable == interactor.Target.Value)
                && (collider.Object.Layer == pictures || interactable is not CarrierInteractable))
            {
                var one = new Tapped(interactable, collider.Bounds, point);
                if (best is not { } other || one.IsMeantRatherThan(other)) best = one;
            }
            if (collider.Object.Layer != pictures) continue;
            if (collider.Get<GroundMark>() is not null) return null;
            if (FindAround<CurrentInteractionTargetIndicatorView>(collider) is { } marker && !tapped.Exists(IsMark)) return marker.Interactable;
        }
        // A passer-by is meant rather than the edge of their table, and means what they themselves look at.
        if (best is not { Thing.Priority: > 0 } && FindPasserBy() is { } somebody && (best is not { } thing || !thing.IsMeantRatherThan(somebody)))
            return FindSightOf(somebody);
        return best is not { Thing.Priority: > 0 } && WaysOut.FindDrawn(point) is not null ? null : best?.Thing ?? FindNamed(point);
    }

    /// <summary>The picture of one whom a tap makes greet.</summary>
    Collider? FindPasserBy() => tapped.Find(static x => x.Object.Layer == pictures && x.GetInParents<Greeter>() is { IsPasserBy: true });

    IInteractable? FindSightOf(Collider passerBy)
    {
        var place = passerBy.Transform.Position.ToVector2();
        PhysicsSystem.Current.OverlapPoint(place, LayerMask.All, atFeet);
        return atFeet.Select(FindAround<IInteractable>)
            .FirstOrDefault(x => x is { IsReady: true, Priority: 0 } && x.Transform.Position.ToVector2().DistanceTo(place) < threshold);
    }

    /// <summary>What only has a name, such as every tree, is in nobody's way: a tap means it when one stands still before it.</summary>
    IInteractable? FindNamed(Vector2 point)
    {
        if (interactor.Target.Value is not { Priority: < 0, Image: { } image } named || Get<DirectionDataContainer>()!.IsMoving.Value) return null;
        var away = point - named.Transform.Position.ToVector2();
        return Math.Abs(away.X) < image.Size.Width / Sprite.PixelsPerUnit / 2 && away.Y > 0
            && away.Y < Math.Min(image.Size.Height / Sprite.PixelsPerUnit, withinSight) ? named : null;
    }

    /// <summary>The mark of a lesson, a battle or a task hangs before everybody, also before the player. Only these make way for scenes.</summary>
    static bool IsMark(Collider collider) => collider.GetInParents<HiderDuringScenes>() is not null;

    static T? FindAround<T>(Collider collider) where T : class => collider.GetInChildren<T>() ?? collider.GetInParents<T>();

    readonly record struct Tapped(IInteractable Thing, Bounds Picture, Vector2 Point)
    {
        float Size => Picture.Width * Picture.Height;

        /// <summary>0 in the middle of the picture, 1 at its edge.</summary>
        float Beside => Math.Max(Math.Abs(Point.X - Picture.Center.X) / Picture.Width, Math.Abs(Point.Y - Picture.Center.Y) / Picture.Height) * 2;

        /// <summary>People rather than things, but for what stands before them and is tapped in its middle; the smaller of two things.</summary>
        public bool IsMeantRatherThan(Tapped other)
        {
            if (Thing.Priority > other.Thing.Priority) return !other.Hides(this);
            if (Thing.Priority < other.Thing.Priority) return Hides(other);
            return (-Size, -Beside).CompareTo((-other.Size, -other.Beside)) > 0;
        }

        /// <summary>What a passer-by looks at is told where they stand.</summary>
        public bool IsMeantRatherThan(Collider passerBy) =>
            Thing.Transform.Position.ToVector2().DistanceTo(passerBy.Transform.Position.ToVector2()) < threshold
                || Beside <= (this with { Picture = passerBy.Bounds }).Beside;

        bool Hides(Tapped other) => Thing.Transform.Position.Y < other.Thing.Transform.Position.Y && Size <= other.Size && Beside < other.Beside;
    }
}
