using Zentoria.Engine.Animation;
using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;

namespace Zentoria.World.Interaction;

/// <summary>Keeps whom or what the player would turn to now, and runs one interaction at a time.</summary>
[Requires(typeof(DirectionDataContainer)), Requires(typeof(Body))]
public sealed class Interactor : Component
{
    const float secondsAside = .2f;

    [Authored] float _bouceDeltaOnAutoInteraction = 0.5f;

    readonly ObservableValue<IInteractable?> target = new();
    readonly Subject<IInteractable> onInteractionStarted = new();
    readonly SerialDisposable interaction = new();
    readonly ObservableValue<bool> isEnabled = new(true);
    DirectionDataContainer directionData = null!;
    IInteractable? currentInteractable;

    public ReadOnlyValue<IInteractable?> Target => target;
    public Observable<IInteractable> OnInteractionStarted => onInteractionStarted;

    /// <summary>Whether the player may interact at all at present.</summary>
    public new ReadOnlyValue<bool> Enabled => isEnabled;

    /// <summary>Where one interacts from, once one has made room.</summary>
    public Vector2 StandsAt { get; private set; }

    internal Attention Attention { get; private set; } = null!;

    protected override void OnCreated()
    {
        interaction.AddTo(this);
        directionData = Get<DirectionDataContainer>()!;
        Attention = new Attention(Object);
        directionData.MovementProperty.Subscribe(_ => RefreshTarget()).AddTo(this);
        isEnabled.Subscribe(_ => RefreshTarget()).AddTo(this);
    }

    /// <summary>Which of several is meant changes on the way past them, and when they walk about themselves.</summary>
    protected override void OnFrame() => RefreshTarget();

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Get<AutoInteractor>() is not { } touched) return;
        StepBack();
        Interact(touched);
    }

    public void Interact() => Interact(target.Value);

    public void Interact(IInteractable? interactable)
    {
        if (interactable is null || !isEnabled.Value) return;
        target.SetValue(interactable);
        onInteractionStarted.OnNext(interactable);
        currentInteractable = interactable;
        Attention.Remember(interactable);
        StandsAt = interactable.IsImpactingInteractorDirection ? MakeRoom(interactable) : Transform.Position.ToVector2();
        interactable.PreInteractionAction(this);
        interaction.Disposable = ActionOf(interactable).Subscribe(_ => currentInteractable = null);
        if (!interactable.IsImpactingInteractorDirection) return;
        directionData.SetIsSpinning(false);
        directionData.SetDirection(PositionOf(interactable) - StandsAt);
    }

    /// <returns>Where one stands then.</returns>
    Vector2 MakeRoom(IInteractable other)
    {
        var here = Transform.Position.ToVector2();
        if (other.Kind != InteractableKind.Somebody || Attention.IsSeated || Attention.IsOnBoard) return here;
        var place = FaceToFace.FindRoom(Get<Collider>()!, other);
        if (place != here)
            TweenRunner.Current.To(Transform, static x => x.Position, static (x, p) => x.Position = p, new Vector3(place, Transform.Position.Z), secondsAside);
        return place;
    }

    public void Enable(bool enable) => isEnabled.SetValue(enable);

    public void StopCurrentInteraction() => currentInteractable?.CancelInteraction();

    public bool IsPartOfTargetCandidate(IInteractable interactable) => Attention.IsAtHand(interactable.Transform.Object.Get<Collider>());

    Observable<Unit> ActionOf(IInteractable interactable) => interactable.Transform.Object.Get<IInteractionAnimator>() is { } animator
        ? animator.Animate(this).Then(_ => interactable.InteractionAction(this))
        : interactable.InteractionAction(this);

    void StepBack()
    {
        var body = Get<Body>()!;
        body.MoveTo(body.Position - directionData.CurrentDirection.ToVector2() * _bouceDeltaOnAutoInteraction);
    }

    void RefreshTarget() => target.SetValue(isEnabled.Value ? Attention.FindMeant() : null);

    /// <summary>Where one stands to meet it, which is below what hangs high on a wall.</summary>
    public static Vector2 PositionOf(IInteractable interactable) => PositionOf(interactable.Transform.Object);

    internal static Vector2 PositionOf(SceneObject other) => other.Transform.Position.ToVector2() + (other.Get<CircleCollider>()?.Offset ?? Vector2.Zero);
}
