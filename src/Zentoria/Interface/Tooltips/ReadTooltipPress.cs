using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Text;

namespace Zentoria.Interface.Tooltips;

/// <summary>
/// Lies over the way on and takes the press that closes an explanation, so that one can read the sentence again with it. Whoever presses on
/// at once, or on the explained word itself, only wants to go on.
/// </summary>
public sealed class ReadTooltipPress : Graphic, IPointerDownHandler, IPointerClickHandler
{
    [Authored] Text _text = null!;

    protected override int Picture => 0;

    public override bool IsHit(Vector2 localPoint) => TooltipManager.Instance?.GetDisplayer().IsAnyRead == true && !IsOnExplainedWord(localPoint);

    protected override void Paint(Painter painter) { }

    void IPointerDownHandler.OnPointerDown(PointerEvent e) { }

    void IPointerClickHandler.OnPointerClick(PointerEvent e) { }

    bool IsOnExplainedWord(Vector2 localPoint) =>
        _text.OpenedLink is { } word && _text.Layout.LinkAt(_text.ToLayout(Rect.ToScreen(localPoint))).Link.Id == word;
}
