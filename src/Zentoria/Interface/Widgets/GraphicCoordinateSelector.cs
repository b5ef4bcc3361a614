using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;

namespace Zentoria.Interface.Widgets;

/// <summary>Where on a graphic the player points, as shares of its size from the lower left corner.</summary>
[Requires(typeof(Graphic))]
public sealed class GraphicCoordinateSelector : Component, IPointerDownHandler, IPointerClickHandler, IPointerUpHandler, IPointerMoveHandler
{
    readonly ObservableValue<Vector2> relativePosition = new();

    bool isDown;

    public ReadOnlyValue<Vector2> RelativePosition => relativePosition;

    public void SetRelativePosition(float x, float y) => SetRelativePosition(new Vector2(x, y));

    public void SetRelativePosition(Vector2 position) => relativePosition.SetValue(position);

    public Vector2 GetLocalRelativePosition(PointerEvent e)
    {
        var rect = Object.Rect();
        return Vector2.Clamp((rect.FromScreen(e.Position) - rect.Rect.Min) / rect.Size, Vector2.Zero, Vector2.One);
    }

    public void OnPointerDown(PointerEvent e)
    {
        isDown = true;
        Follow(e);
    }

    public void OnPointerClick(PointerEvent e) => Follow(e);

    public void OnPointerUp(PointerEvent e) => isDown = false;

    public void OnPointerMove(PointerEvent e)
    {
        if (isDown) Follow(e);
    }

    /// <summary>Nobody tells it of a release then.</summary>
    protected override void OnDisabled() => isDown = false;

    void Follow(PointerEvent e) => SetRelativePosition(GetLocalRelativePosition(e));
}
