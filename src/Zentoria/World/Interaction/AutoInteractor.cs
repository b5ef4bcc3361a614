using SkiaSharp;

namespace Zentoria.World.Interaction;

/// <summary>Starts the interaction with the thing it belongs to as soon as the player touches it. Stands beneath that thing.</summary>
public sealed class AutoInteractor : Component, IInteractable
{
    readonly Subject<Unit> onAutoInteractionStarted = new();
    readonly Subject<Unit> onInteractionFinished = new();
    IInteractable interactable = null!;

    public Observable<Unit> OnAutoInteractionStarted => onAutoInteractionStarted;
    public Observable<Unit> OnInteractionFinished => onInteractionFinished;
    public Sprite? Image => interactable.Image;
    public bool IsImpactingInteractorDirection => interactable.IsImpactingInteractorDirection;
    public int Priority => interactable.Priority;

    /// <summary>No key is needed.</summary>
    public bool IsReady => false;

    public SKColor Color => interactable.Color;

    protected override void OnCreated() => interactable = Object.Parent?.GetInParents<IInteractable>()
        ?? throw new InvalidOperationException($"{Object.HierarchyName}: an AutoInteractor stands beneath the thing to interact with.");

    public void PreInteractionAction(Interactor interactor) => interactable.PreInteractionAction(interactor);

    public Observable<Unit> InteractionAction(Interactor interactor)
    {
        onAutoInteractionStarted.OnNext(Unit.Default);
        return interactable.InteractionAction(interactor).Do(onCompleted: _ => onInteractionFinished.OnNext(Unit.Default));
    }

    public void CancelInteraction() => interactable.CancelInteraction();
}
