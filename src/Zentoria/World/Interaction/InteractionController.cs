using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Input;

namespace Zentoria.World.Interaction;

/// <summary>Lets the player interact by a key or button, and by a tap on something within reach.</summary>
[Requires(typeof(Interactor))]
public sealed class InteractionController : Component, IControlMapper
{
    // The press that closes a dialogue must not open the next one.
    const int frameDelayBuffer = 2;

    [Authored] InputActionReference _interactionActionRef = null!;

    readonly SerialDisposable listening = new();
    readonly List<Collider> tapped = [];
    Interactor interactor = null!;
    bool isListeningToInput;

    public InputActionReference ActionRef => _interactionActionRef;

    protected override void OnCreated()
    {
        listening.AddTo(this);
        interactor = Get<Interactor>()!;
    }

    protected override void OnEnabled() => interactor.Enabled.Quiet(frameDelayBuffer).Subscribe(Listen).AddToEnabled(this);

    protected override void OnDisabled() => Listen(false);

    protected override void OnFrame()
    {
        if (CanInteract() && InputUtils.IsTouchDown() && FindTapped() is { } interactable && interactor.IsPartOfTargetCandidate(interactable))
            Interact(interactable);
    }

    public void Interact()
    {
        if (CanInteract()) interactor.Interact();
    }

    public void Interact(IInteractable interactable)
    {
        if (CanInteract()) interactor.Interact(interactable);
    }

    public bool CanInteract() => interactor.Enabled.Value && isListeningToInput;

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

    /// <summary>A tap on the player means whatever the marker shows.</summary>
    IInteractable? FindTapped()
    {
        if (IsInteractingWithUI() || WorldCamera.Current is not { } camera) return null;
        PhysicsSystem.Current.OverlapPoint(camera.ScreenToWorld(InputUtils.GetMouseUIPosition(false)), LayerMask.All, tapped);
        IInteractable? best = null;
        var bestPriority = -1;
        foreach (var collider in tapped)
        {
            if (FindAround<IInteractable>(collider) is { } interactable && interactable.Priority > bestPriority)
                (best, bestPriority) = (interactable, interactable.Priority);
            if (FindAround<CurrentInteractionTargetIndicatorView>(collider) is { } marker) return marker.Interactable;
        }
        return best;
    }

    static T? FindAround<T>(Collider collider) where T : class => collider.GetInChildren<T>() ?? collider.GetInParents<T>();
}
