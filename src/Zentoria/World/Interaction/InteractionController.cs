using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Input;
using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.TapToWalk;

namespace Zentoria.World.Interaction;

/// <summary>Lets the player interact by a key or button, and by a tap: at once with what is within reach, else on getting there.</summary>
[Requires(typeof(Interactor))]
public sealed class InteractionController : Component, IControlMapper
{
    // The press that closes a dialogue must not open the next one.
    const int frameDelayBuffer = 2;
    // What people and things look like, as far as taps are concerned; their reach is wider.
    const int pictures = 3;
    const float earshot = 2.4f;
    const float armsLength = 1.4f;
    const float doorHeight = 2.5f;
    const float threshold = 0.2f;

    [Authored] InputActionReference _interactionActionRef = null!;

    readonly SerialDisposable listening = new();
    readonly List<Collider> tapped = [];
    Interactor interactor = null!;
    /// <summary>What was tapped from afar, to be turned to on getting there.</summary>
    IInteractable? goal;
    Vector2 goalPlace;
    bool isListeningToInput;

    public InputActionReference ActionRef => _interactionActionRef;

    protected override void OnCreated()
    {
        listening.AddTo(this);
        interactor = Get<Interactor>()!;
    }

    protected override void OnEnabled() => interactor.Enabled.Quiet(frameDelayBuffer).Subscribe(Listen).AddToEnabled(this);

    protected override void OnDisabled() => Listen(false);

    protected override void OnStart() => Get<ClickToMoveController>()?.WalkCompleted.Where(static isThere => !isThere).Subscribe(_ => goal = null).AddTo(this);

    protected override void OnFrame()
    {
        if (!CanInteract()) return;
        var walk = Get<ClickToMoveController>();
        if (InputUtils.IsTouchDown())
        {
            goal = FindTapped();
            if (goal.Exists() && !IsWithinReach(goal))
            {
                if (walk is { IsMoving: true }) GoTo(goal, walk);
                else goal = null;
            }
        }
        else if (walk is not { IsMoving: true } && goal is not null) GoAfter(walk);
        if (!goal.Exists() || !IsWithinReach(goal)) return;
        var reached = goal;
        if (walk is { IsMoving: true }) walk.Cancel();
        Interact(reached);
        goal = null;
    }

    public void Interact()
    {
        if (CanInteract()) interactor.Interact();
    }

    public void Interact(IInteractable interactable)
    {
        if (CanInteract()) interactor.Interact(interactable);
    }

    public bool CanInteract() => interactor.Enabled.Value && isListeningToInput && SceneLoader.Instance is not { IsLeaving: true };

    public static bool IsInteractingWithUI() => EventSystem.Instance.IsPointerOverInterface();

    void Listen(bool listen)
    {
        if (listen == isListeningToInput) return;
        isListeningToInput = listen;
        if (listen)
        {
            _interactionActionRef.Action?.Enable();
            listening.Disposable = _interactionActionRef.Action?.Performed.Where(static _ => !InputUtils.IsInputFieldActive()).Subscribe(_ => Interact());
        }
        else
        {
            _interactionActionRef.Action?.Disable();
            listening.Disposable = null;
        }
    }

    void GoTo(IInteractable other, ClickToMoveController walk)
    {
        goalPlace = Interactor.PositionOf(other);
        walk.Meet(goalPlace, armsLength);
    }

    /// <summary>Whatever was tapped may have moved on meanwhile, such as a suitcase on its belt.</summary>
    void GoAfter(ClickToMoveController? walk)
    {
        if (walk is not null && goal.Exists() && Interactor.PositionOf(goal).DistanceTo(goalPlace) > armsLength / 2) GoTo(goal, walk);
        else goal = null;
    }

    /// <summary>People can be spoken to over what lies between, such as an empty seat.</summary>
    bool IsWithinReach(IInteractable other) => interactor.IsPartOfTargetCandidate(other)
        || other.Priority > 0 && Vector2.Distance(Transform.Position.ToVector2(), other.Transform.Position.ToVector2()) < earshot;

    /// <summary>A tap on the player means whatever the marker shows, one on a hat the hat and not the wall behind it.</summary>
    IInteractable? FindTapped()
    {
        if (IsInteractingWithUI() || WorldCamera.Current is not { } camera) return null;
        var point = camera.ScreenToWorld(InputUtils.GetMouseUIPosition(false));
        PhysicsSystem.Current.OverlapPoint(point, LayerMask.All, tapped);
        IInteractable? best = null;
        var (bestPriority, bestSize) = (-1, 0f);
        foreach (var collider in tapped)
        {
            var size = collider.Bounds.Width * collider.Bounds.Height;
            if (FindAround<IInteractable>(collider) is { } interactable && (interactable.Priority, -size).CompareTo((bestPriority, -bestSize)) > 0)
                (best, bestPriority, bestSize) = (interactable, interactable.Priority, size);
            if (collider.Object.Layer == pictures && FindAround<CurrentInteractionTargetIndicatorView>(collider) is { } marker) return marker.Interactable;
        }
        return bestPriority <= 0 && IsDoor(point) ? null : best;
    }

    /// <summary>A door is part of the drawing of its house. Whoever taps it wants to go in, not to read what is written above.</summary>
    bool IsDoor(Vector2 point)
    {
        for (var height = 0f; height <= doorHeight; height += threshold)
        {
            PhysicsSystem.Current.OverlapPoint(point - new Vector2(0, height), LayerMask.All, tapped);
            if (tapped.Exists(static x => x.Get<ITeleporter>() is not null)) return true;
        }
        return false;
    }

    static T? FindAround<T>(Collider collider) where T : class => collider.GetInChildren<T>() ?? collider.GetInParents<T>();
}
