using System.Collections;
using SkiaSharp;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Drawing;

/// <summary>A line through any number of points, which may also grow before the player's eyes.</summary>
public sealed class UILineRenderer : Graphic
{
    [Authored] float _thickness = 10;

    readonly List<Vector2> drawablePoints = [];
    readonly SKPath path = new();

    public UILineRenderer() => ReceivesPresses = false;

    public IReadOnlyList<Vector2> Points => drawablePoints;

    /// <summary>Adds a point, given in the space of the line's own rectangle.</summary>
    public void AddPoint(Vector2 point) => drawablePoints.Add(point);

    public void AddScreenPoint(Vector2 screenPoint) => AddPoint(ConvertToLocalPosition(screenPoint));

    public Vector2 ConvertToLocalPosition(Vector2 screenPoint) => Rect.FromScreen(screenPoint);

    /// <summary>Draws a line between two points of the screen. With a duration it grows, in so many steps.</summary>
    public void DrawLine(Vector2 departure, Vector2 arrival, float animationDurationSec = 0, int nPoints = 0) =>
        DrawLine([departure, arrival], animationDurationSec, nPoints);

    public void DrawLine(Vector2[] corners, float animationDurationSec = 0, int nPoints = 0)
    {
        var way = Array.ConvertAll(corners, ConvertToLocalPosition);
        if (animationDurationSec > 0) StartRoutine(Grow(way, animationDurationSec, nPoints));
        else drawablePoints.AddRange(way);
    }

    public void DrawLine(RectTransform a, RectTransform b, float animationDurationSec = 0, int nPoints = 0) =>
        DrawLine(a.ToScreen(Vector2.Zero), b.ToScreen(Vector2.Zero), animationDurationSec, nPoints);

    /// <summary>Also ends a line that still grows.</summary>
    public void Clear()
    {
        StopRoutines();
        drawablePoints.Clear();
    }

    protected override float Margin => _thickness;

    protected override void Paint(Painter painter)
    {
        if (drawablePoints.Count < 2) return;
        var rect = Rect.Rect;
        path.Rewind();
        path.MoveTo(painter.ToPixels(rect, drawablePoints[0]));
        for (var i = 1; i < drawablePoints.Count; i++) path.LineTo(painter.ToPixels(rect, drawablePoints[i]));
        var paint = painter.Paint(Color);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = _thickness * painter.Scale;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        painter.Canvas.DrawPath(path, paint);
    }

    protected override void OnDestroyed() => path.Dispose();

    /// <summary>Takes as long in a game of few frames, which holds several steps in each.</summary>
    IEnumerator Grow(Vector2[] way, float seconds, int steps)
    {
        var time = App.Current.Time;
        var nextStep = time.Time;
        for (var corner = 1; corner < way.Length; corner++)
        {
            var ownSteps = steps / (way.Length - 1);
            for (var i = 0; i < ownSteps; i++)
            {
                AddPoint(Vector2.Lerp(way[corner - 1], way[corner], i / (float)ownSteps));
                nextStep += seconds / steps;
                while (time.Time < nextStep) yield return null;
            }
        }
        AddPoint(way[^1]);
    }
}
