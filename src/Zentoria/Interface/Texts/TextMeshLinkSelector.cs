using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;
using Zentoria.Engine.Text;

namespace Zentoria.Interface.Texts;

/// <summary>Where a link was clicked: the middle of the clicked character's left edge, and its size, as on the screen.</summary>
public readonly record struct TextMeshLinkClickInfo(TextLink LinkInfo, Vector2 Position, float Height, float Width);

/// <summary>Tells of clicks on the links of the text beside it.</summary>
[Requires(typeof(Text))]
public sealed class TextMeshLinkSelector : Component, IPointerClickHandler
{
    [Authored] bool _unselectOnClick = true;

    readonly Subject<TextMeshLinkClickInfo> onLinkClicked = new();
    readonly Subject<string> onLinkUnselect = new();
    readonly Subject<Unit> onTextLeft = new();
    TextMeshLinkClickInfo currentSelection;
    long clickedInFrame;
    string? selectedIn;
    (string Words, int Page) shown;

    public Observable<TextMeshLinkClickInfo> OnLinkClicked => onLinkClicked;
    public Observable<string> OnLinkUnselected => onLinkUnselect;
    /// <summary>Other words stand there, or none.</summary>
    public Observable<Unit> OnTextLeft => onTextLeft;
    public Text Text { get; private set; } = null!;
    /// <summary>What the link that was clicked last has opened is still there.</summary>
    public bool IsAnySelected => selectedIn is not null;

    protected override void OnCreated() => Text = Get<Text>()!;

    protected override void OnDisabled() => onTextLeft.OnNext(Unit.Default);

    protected override void OnFrame()
    {
        if (shown != (Text.Value, Text.Page))
        {
            shown = (Text.Value, Text.Page);
            onTextLeft.OnNext(Unit.Default);
        }
        if (selectedIn is not null && selectedIn != Text.Value) UnSelect();
        if (!InputSystem.Instance.Pointer.WasReleasedThisFrame) return;
        if (_unselectOnClick) UnSelect();
        if (clickedInFrame != App.Current.Time.FrameCount) Text.OpenedLink = null;
    }

    public void OnPointerClick(PointerEvent e)
    {
        UnSelect();
        var hit = Text.Layout.LinkAt(Text.ToLayout(e.Position));
        if (!Text.LeadsOn(hit.Link)) return;
        var lower = Text.Rect.ToWorld(Text.FromLayout(new Vector2(hit.Bounds.Left, hit.Bounds.Bottom)));
        var upper = Text.Rect.ToWorld(Text.FromLayout(new Vector2(hit.Bounds.Right, hit.Bounds.Top)));
        currentSelection = new TextMeshLinkClickInfo(hit.Link, new Vector2(lower.X, (lower.Y + upper.Y) / 2), upper.Y - lower.Y, upper.X - lower.X);
        selectedIn = Text.Value;
        // Whoever clicks the same word again wants to go on.
        (Text.OpenedLink, clickedInFrame) = (hit.Link.Id, App.Current.Time.FrameCount);
        onLinkClicked.OnNext(currentSelection);
    }

    /// <summary>Shows the same words in another look: what was clicked in them still counts.</summary>
    public void ChangeLook(string text)
    {
        if (selectedIn == Text.Value) selectedIn = text;
        if (shown.Words == Text.Value) shown.Words = text;
        var opened = Text.OpenedLink;
        Text.Value = text;
        Text.OpenedLink = opened;
    }

    public void UnSelect()
    {
        selectedIn = null;
        onLinkUnselect.OnNext(currentSelection.LinkInfo.Id ?? "");
    }
}
