using System.Numerics;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Events;

/// <summary>Finds what lies under a point of the screen.</summary>
sealed class CanvasRaycaster(CanvasSystem system)
{
    Vector2 point;
    UICanvas canvas = null!;
    int depth;

    /// <summary>Fills the list with all hits, the frontmost first.</summary>
    public void Cast(Vector2 screenPoint, List<CanvasHit> hits)
    {
        hits.Clear();
        point = screenPoint;
        var canvases = system.Canvases;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            if (!canvases[i].IsDrawnAlone) continue;
            canvas = canvases[i];
            depth = 0;
            var first = hits.Count;
            Visit(canvas.Object, hits);
            hits.Reverse(first, hits.Count - first);
        }
    }

    void Visit(SceneObject one, List<CanvasHit> hits)
    {
        if (!one.Active) return;
        if (one.Transform is RectTransform rect)
        {
            if (rect.Canvas is { IsDrawnAlone: true } other && !ReferenceEquals(other, canvas)) return;
            if (rect.CanvasGroup is { BlocksPresses: false }) return;
            if (rect.Graphic is { } graphic) Test(graphic, rect, hits);
            if (rect.Mask is { } mask && !mask.LetsThrough(ToLocal(rect))) return;
        }
        var children = one.Children;
        for (var i = 0; i < children.Count; i++) Visit(children[i], hits);
    }

    void Test(Graphic graphic, RectTransform rect, List<CanvasHit> hits)
    {
        depth++;
        if (graphic.ReceivesPresses && graphic.IsHit(ToLocal(rect))) hits.Add(new CanvasHit(graphic, canvas, depth));
    }

    Vector2 ToLocal(RectTransform rect) =>
        Matrix3x2.Invert(rect.WorldMatrix * canvas.WorldToScreen, out var inverse) ? Vector2.Transform(point, inverse) : new Vector2(float.PositiveInfinity);
}
