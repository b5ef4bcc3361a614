using SkiaSharp;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Colours;
using Zentoria.Story.Dialogues;
using Zentoria.World.Characters;
using Zentoria.World.Interaction;

namespace Zentoria.World.Things;

/// <summary>What all things to interact with have in common; each says what happens, and the end is told by itself.</summary>
public abstract class WorldInteractable : Component, IInteractable
{
    [Authored] bool _affectInteractorDirection = true;
    [Authored] int _priorityLevel = 0;
    [Authored] GameColor? _interactionColor = null;

    readonly Subject<Unit> onInteractionFinished = new();

    public virtual Sprite? Image => GetInParents<SpriteRenderer>()?.Sprite;
    public float Size { get; set; } = 1;
    public bool IsImpactingInteractorDirection => _affectInteractorDirection;
    public virtual int Priority => _priorityLevel;
    public virtual bool IsReady => true;
    public bool IsBoard { get; init; }
    public bool IsHouse { get; init; }
    public bool IsMarked => Get<TaskMarkSpawner>() is { IsMarking: true };
    public virtual SKColor Color => _interactionColor is null ? SKColors.White : _interactionColor.Color;
    public Observable<Unit> OnInteractionFinished => onInteractionFinished;

    public virtual void PreInteractionAction(Interactor interactor) { }

    public Observable<Unit> InteractionAction(Interactor interactor) => Interact().Do(onCompleted: _ => onInteractionFinished.OnNext(Unit.Default));

    public virtual void CancelInteraction() => DialogueManager.Instance?.CancelDialogue();

    protected abstract Observable<Unit> Interact();
}
