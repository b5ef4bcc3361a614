using SkiaSharp;

namespace Zentoria.World.Interaction;

/// <summary>From what matters least to what matters most to whoever comes by.</summary>
public enum InteractableKind
{
    /// <summary>Only has a name to tell, such as every tree.</summary>
    Name = -1,
    Thing,
    /// <summary>Whoever answers, and vehicles.</summary>
    Somebody,
}

/// <summary>Something in the world the player can talk to, look at or take.</summary>
public interface IInteractable
{
    /// <summary>Shown on the interaction button; the marker hangs above its middle.</summary>
    Sprite? Image { get; }

    /// <summary>How large the image is drawn in the world.</summary>
    float Size => 1;

    void PreInteractionAction(Interactor interactor);

    /// <summary>Whether the player turns towards it.</summary>
    bool IsImpactingInteractorDirection { get; }

    /// <summary>Begins the interaction; the answer emits when it is over.</summary>
    Observable<Unit> InteractionAction(Interactor interactor);

    void CancelInteraction();

    /// <summary>Its sign says the <see cref="Kind"/>; of the same kind the higher one is meant.</summary>
    int Priority { get; }

    InteractableKind Kind => (InteractableKind)Math.Sign(Priority);

    /// <summary>Whether it can be turned to at present.</summary>
    bool IsReady => true;

    /// <summary>The task at hand is about it.</summary>
    bool IsMarked => false;

    /// <summary>Nobody can read it from behind.</summary>
    bool IsBoard => false;

    /// <summary>Beside its roof one sees something else, which a tap there means.</summary>
    bool IsHouse => false;

    Transform Transform { get; }

    SKColor Color { get; }

    Observable<Unit> OnInteractionFinished { get; }
}

/// <summary>Plays something before the interaction with the thing it stands beside.</summary>
public interface IInteractionAnimator
{
    Observable<Unit> Animate(Interactor interactor);
}
