using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;

namespace Zentoria.Interface.Widgets;

/// <summary>Where on a graphic the player points, as shares of its size from the lower left corner.</summary>
[Requires(typeof(Graphic))]
public sealed class GraphicCoordinateSelector : Component, IPointerDownHandler, IPointerClickHandler, IDragHandler
{
    readonly ObservableValue<Vector2> relativePosition = new();

    public ReadOnlyValue<Vector2> RelativePosition => relativePosition;

    public void SetRelativePosition(float x, float y) => SetRelativePosition(new Vector2(x, y));

    public void SetRelativePosition(Vector2 position) => relativePosition.SetValue(position);

    public Vector2 GetLocalRelativePosition(PointerEvent e)
    {
        var rect = Object.Rect();
        return Vector2.Clamp((rect.FromScreen(e.Position) - rect.Rect.Min) / rect.Size, Vector2.Zero, Vector2.One);
    }

    public void OnPointerDown(PointerEvent e) => Follow(e);

    public void OnPointerClick(PointerEvent e) => Follow(e);

    /// <summary>Also beyond the edge, which is then reached however quick the hand is.</summary>
    public void OnDrag(PointerEvent e) => Follow(e);

    void Follow(PointerEvent e) => SetRelativePosition(GetLocalRelativePosition(e));
}
