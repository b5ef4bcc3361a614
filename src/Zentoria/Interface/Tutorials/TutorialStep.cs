using Zentoria.Engine.Input.Actions;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Tutorials;

/// <summary>One thing that is said, and the button that leads on.</summary>
public sealed class TutorialStep
{
    /// <summary>Where the panel stands.</summary>
    public enum Position { Top, Bottom, Middle }

    /// <summary>Where along a button the arrow points.</summary>
    public enum HorizontalPosition { Center, Left, Right }

    [Authored] GameText? _text = null;
    [Authored] TutorialCharacter? _character = null;
    [Authored] Position _dialogueBoxPosition = Position.Top;
    [Authored] StringDataHolder _buttonKey = null!;
    [Authored] Optional<int> _buttonIndexArrow = default;
    [Authored] Optional<StringDataHolder> _highlightedElementKey = default;
    [Authored] Optional<int> _hilightedElementIndex = default;
    [Authored] Optional<HorizontalPosition> _arrowHorizontalPosition = default;
    [Authored] float _delaySec = 0;
    [Authored] string _deed = "";
    [Authored] InputActionReference? _shortcut = null;

    public GameText? Text => _text;
    public TutorialCharacter? Character => _character;
    public Position BoxPosition => _dialogueBoxPosition;

    /// <summary>The key of the button that leads on. Without one no button does; something else finishes the tutorial.</summary>
    public string? ButtonKey => _buttonKey.Value;

    /// <summary>Which of several buttons with that key the arrow points at; -1 for the first.</summary>
    public int ButtonIndexArrow => _buttonIndexArrow.Or(-1);

    public string? HighlightedElementKey => _highlightedElementKey.TryGet(out var holder) ? holder?.Value : null;
    public int HighlightedElementIndex => _hilightedElementIndex.Or(-1);
    public HorizontalPosition ArrowHorizontalPositon => _arrowHorizontalPosition.Or(HorizontalPosition.Center);

    /// <summary>What the step asks for, if the player may do just that meanwhile: having done it leads on. Nothing is held back then.</summary>
    public string Deed => _deed;

    /// <summary>The one whose key the text names; all others rest until it has been read.</summary>
    public InputActionReference? Shortcut => _shortcut;

    /// <summary>How many seconds nothing is on show before this step. The first step never waits.</summary>
    public float StartDelaySec => _delaySec;
}
