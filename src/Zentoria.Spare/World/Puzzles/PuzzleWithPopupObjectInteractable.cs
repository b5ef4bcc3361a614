/*
 * Interacting asks the puzzle through the shared puzzle variable on an authored screen, and
 * reports the end when that asking completes. Cancelling closes the screen.
 */
using SkiaSharp;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Screens;
using Zentoria.World.Interaction;

namespace Zentoria.World.Puzzles;

/// <summary>Something of the world that asks for an answer on a screen of its own.</summary>
public sealed class PuzzleWithPopupObjectInteractable : Component, IInteractable, IPuzzle
{
    [Authored] PuzzleData _puzzle = null!;
    [Authored] PuzzleReactiveVariable _currentPuzzle = null!;
    [Authored] UIScreen _puzzlePopupScreen = null!;
    [Authored] bool _affectInteractorDirection = true;
    [Authored] int _priorityLevel = 0;
    [Authored] GameColor? _interactionColor = null;

    readonly Subject<Unit> onInteractionFinished = new();

    public Sprite? Image { get; private set; }
    public bool IsImpactingInteractorDirection => _affectInteractorDirection;
    public int Priority => _priorityLevel;
    /// <summary>
    /// White stands in when no colour is authored.
    /// </summary>
    public SKColor Color => _interactionColor?.Color ?? SKColors.White;
    public Observable<Unit> OnInteractionFinished => onInteractionFinished;
    public PuzzleData Puzzle => _puzzle;

    /// <summary>
    /// Taken once, so a later change of the sprite is not seen here.
    /// </summary>
    protected override void OnCreated() => Image = GetInParents<SpriteRenderer>()?.Sprite;

    public void PreInteractionAction(Interactor interactor) { }

    /// <summary>
    /// Finishing is announced when the stream completes, whatever the answer was; listeners wanting
    /// only success need the puzzle's own event.
    /// </summary>
    public Observable<Unit> InteractionAction(Interactor interactor) =>
        _currentPuzzle.Ask(_puzzle, _puzzlePopupScreen).Do(onCompleted: _ => onInteractionFinished.OnNext(Unit.Default));

    public void CancelInteraction() => _puzzlePopupScreen.Close();
}
