using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Input;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Bubbles;
using Zentoria.World.Directions;
using Zentoria.World.TapToWalk;
using Zentoria.World.Things;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.World.Interaction;

/// <summary>Lets the player interact by a key or button, and by a tap: at once with what is within reach, else on getting there.</summary>
[Requires(typeof(Interactor))]
public sealed class InteractionController : Component, IControlMapper
{
    // The press that closes a dialogue must not open the next one.
    const int frameDelayBuffer = 2;

    [Authored] InputActionReference _interactionActionRef = null!;
    /// <summary>What leads on in a talk begins it, too.</summary>
    [Authored] InputActionReference _confirmActionRef = null!;

    readonly SerialDisposable listening = new();
    Interactor interactor = null!;
    /// <summary>Whoever or whatever was tapped from afar, to be turned to on getting there.</summary>
    SceneObject? goal;
    Vector2 goalPlace;
    bool isListeningToInput;
    double listeningSince;
    Vector2 listeningFrom;
    /// <summary>For the button in the corner, which after a talk lies where one has clicked it on. Keys are judged where they are heard.</summary>
    double talkedAt = double.NegativeInfinity;

    public InputActionReference ActionRef => _interactionActionRef;

    /// <summary>Of the player's own feet, or of the vehicle that they ride.</summary>
    ClickToMoveController? Walk => (Get<PotentialPassenger>()?.CurrentCarrier?.Object ?? Object).Get<ClickToMoveController>();

    protected override void OnCreated()
    {
        listening.AddTo(this);
        interactor = Get<Interactor>()!;
    }

    protected override void OnEnabled() => interactor.Enabled.Quiet(frameDelayBuffer).Subscribe(Listen).AddToEnabled(this);

    protected override void OnDisabled() => Listen(false);

    protected override void OnStart() => Walk?.WalkCompleted.Where(static isThere => !isThere).Subscribe(_ => goal = null).AddTo(this);

    /// <summary>Then no press is meant any longer for what has just closed.</summary>
    bool HasWalkedOn => Transform.Position.ToVector2().DistanceTo(listeningFrom) >= Reach.Step;

    protected override void OnFrame()
    {
        if (DialogueManager.Instance is { IsDialogueRunning: true }) talkedAt = PressGuard.Now;
        if (!CanInteract()) return;
        if (InputUtils.IsWorldTapped() && WorldCamera.Current is { } camera)
            TurnTo(interactor.Attention.FindAt(camera.ScreenToWorld(InputUtils.GetMouseUIPosition(false))));
        else if (goal.Exists() && (HasMovedOn(goal) || Walk is not { IsMoving: true, IsHeldUp: false })) Arrive(goal);
    }

    /// <summary>With whatever the marker shows.</summary>
    public void Interact()
    {
        if (!CanInteract() || !PressGuard.IsHabitOver(talkedAt) && !HasWalkedOn) return;
        if (interactor.Target.Value.Exists()) interactor.Interact();
        else if (Greeter.Near(Transform.Position.ToVector2()) is { } passerBy) Greet(passerBy);
    }

    public void Interact(IInteractable interactable)
    {
        if (CanInteract()) interactor.Interact(interactable);
    }

    /// <summary>Goes there first, as if it had been tapped.</summary>
    public void GoAndInteract(IInteractable interactable)
    {
        if (CanInteract()) TurnTo(interactable.Transform.Object);
    }

    public bool CanInteract() => interactor.Enabled.Value && isListeningToInput && SceneLoader.Instance is not { IsLeaving: true };

    public static bool IsInteractingWithUI() => EventSystem.Instance.IsPointerOverInterface();

    void Listen(bool listen)
    {
        if (listen == isListeningToInput) return;
        isListeningToInput = listen;
        if (listen)
        {
            (listeningSince, listeningFrom) = (PressGuard.Now, Transform.Position.ToVector2());
            var interact = _interactionActionRef.Action!;
            interact.Enable();
            listening.Disposable = interact.Performed.Merge(_confirmActionRef.Action!.Performed.Where(x => IsMeantForWorld(x.Control)))
                .Where(x => !InputUtils.IsInputFieldActive() && (HasWalkedOn || PressGuard.IsHabitOver(listeningSince, x.Control))).Subscribe(_ => Interact());
        }
        else
        {
            _interactionActionRef.Action?.Disable();
            listening.Disposable = null;
        }
    }

    /// <summary>And not for a button on the screen.</summary>
    bool IsMeantForWorld(InputControl? used) => !_interactionActionRef.Action!.Controls.Contains(used) && UINavigator.Instance?.Takes(used) != true;

    /// <summary>At once where they are within reach and one is seen with them; else one goes there first, if taps lead anywhere.</summary>
    void TurnTo(SceneObject? other)
    {
        goal = other;
        if (goal is null) return;
        var isWithinReach = interactor.Attention.IsWithinReach(goal);
        var isWalking = Walk is { IsMoving: true };
        if (isWalking && !(isWithinReach && FaceToFace.SightOf(Transform.Position.ToVector2(), goal) > Sight.Hidden) && GoTo(goal)) return;
        if (isWithinReach) Meet(goal);
        else if (!isWalking) goal = null;
    }

    /// <returns>Whether there is a better place to meet them.</returns>
    bool GoTo(SceneObject other)
    {
        goalPlace = Interactor.PositionOf(other);
        if (interactor.Attention.IsOnBoard)
        {
            Walk!.WalkTo(goalPlace);
            return true;
        }
        var near = Reach.Arm + (other.Get<CircleCollider>()?.Radius ?? 0);
        // Whoever sits out in the water is spoken to from the bank.
        var farthest = Attention.KindOf(other) == InteractableKind.Somebody ? Math.Max(near, Reach.Earshot - WalkManager.DeltaPosition) : near;
        return FaceToFace.IsBehindCounter(other)
            ? Walk!.Meet(goalPlace, farthest, farthest, x => FaceToFace.SightOverCounter(x, goalPlace, near))
            : Walk!.Meet(goalPlace, near, farthest, x => FaceToFace.SightOf(x, other));
    }

    /// <summary>Such as a suitcase on its belt: one may meet on the way, or has to go after it.</summary>
    bool HasMovedOn(SceneObject other) => Interactor.PositionOf(other).DistanceTo(goalPlace) > Reach.Step;

    /// <summary>The way has ended, or somebody stands in it, or whoever was tapped has come along it themselves.</summary>
    void Arrive(SceneObject other)
    {
        var isPasserBy = other.Get<IInteractable>() is null;
        var comesAndGoes = other.Get<RideAlong>() is not null;
        if (interactor.Attention.IsWithinReach(other)) Meet(other);
        else if (Walk is { IsMoving: true }) return;
        // The player walks by keys meanwhile.
        else if (Get<DirectionDataContainer>()!.IsMoving.Value) goal = null;
        // A duck answers from out on the water, and a carp is looked at from the bank, where one waits for it.
        else if (isPasserBy || comesAndGoes && interactor.Attention.IsInEarshot(other)) Meet(other);
        else if (HasMovedOn(other)) GoTo(other);
        else if (!comesAndGoes) goal = null;
    }

    void Meet(SceneObject other)
    {
        goal = null;
        if (Walk is { IsMoving: true }) Walk.Cancel();
        if (other.Get<IInteractable>() is { } interactable) interactor.Interact(interactable);
        else Greet(other.Get<Greeter>()!);
    }

    void Greet(Greeter passerBy)
    {
        var place = Transform.Position.ToVector2();
        Get<DirectionDataContainer>()!.SetDirection(passerBy.Transform.Position.ToVector2() - place);
        passerBy.GreetBack(place);
    }
}
