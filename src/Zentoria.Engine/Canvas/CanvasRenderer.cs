/*
 * Walks the object tree of one canvas at a time and paints each visible graphic through a shared
 * Painter, multiplying the opacity of the groups on the way down. A frame goes Begin, then Draw
 * for each canvas from back to front, then End. With a cover, Begin clips away the area that the
 * cover will hide, and the clip is lifted when the walk reaches the cover itself.
 */
using SkiaSharp;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas;

/// <summary>Draws the objects of a canvas, parents before children, siblings in their order.</summary>
sealed class CanvasRenderer
{
    readonly Painter painter = new();
    UICanvas drawn = null!;
    Image? cover;

    /// <summary>What lies behind the cover is not painted there.</summary>
    public void Begin(SKCanvas target, (Image Image, UICanvas Canvas)? cover, float screenHeight)
    {
        if (cover is not var (image, canvas)) return;
        painter.Begin(target, screenHeight);
        painter.Enter(canvas);
        if (!painter.Enter(image.Rect, 1, 0) || !painter.IsExact) return;
        // Only an image with a HidesWithin value may be passed as cover; CanvasSurvey picks no
        // other.
        var border = image.HidesWithin!.Value;
        target.Save();
        // Leaves the rim paintable, since the image hides only what lies further in. With a border
        // of 10, a width of 100 shuts out 10 to 90; a width of 15 gives an empty span and shuts
        // out nothing.
        target.ClipRect(new SKRect(border, border, Math.Max(border, painter.Width - border), Math.Max(border, painter.Height - border)),
            SKClipOperation.Difference);
        // Set only after Save, so that End restores exactly when there is something to restore.
        this.cover = image;
    }

    public void End(SKCanvas target)
    {
        if (cover is not null) target.Restore();
        cover = null;
    }

    public void Draw(SKCanvas target, UICanvas canvas, float screenHeight)
    {
        drawn = canvas;
        painter.Begin(target, screenHeight);
        painter.Enter(canvas);
        Visit(canvas.Object, OpacityAbove(canvas));
    }

    /// <summary>A canvas with an order of its own still fades with the groups around it.</summary>
    internal static float OpacityAbove(UICanvas canvas)
    {
        var opacity = 1f;
        // Starts at the parent, because Visit multiplies in the canvas's own group.
        for (var at = canvas.Rect.Parent; at is not null; at = at.Parent) opacity *= at.CanvasGroup?.Alpha ?? 1;
        return opacity;
    }

    void Visit(SceneObject one, float opacity)
    {
        if (!one.Active) return;
        if (one.Transform is not RectTransform rect)
        {
            VisitChildren(one, opacity);
            return;
        }
        // A canvas that is drawn alone gets its own Draw; going into it from here would paint it
        // twice.
        if (rect.Canvas is { IsDrawnAlone: true } other && !ReferenceEquals(other, drawn)) return;
        opacity *= rect.CanvasGroup?.Alpha ?? 1;
        if (opacity <= 0) return;

        var mask = rect.Mask;
        // The graphic of a ShapeMask is painted only if it asks for that; with any other mask, or
        // none, it is painted as usual.
        if (mask is ShapeMask { ShowGraphic: true } or not ShapeMask) Paint(rect, opacity);
        if (mask is null)
        {
            VisitChildren(one, opacity);
            return;
        }
        painter.Enter(rect, opacity, 0);
        mask.Begin(painter);
        VisitChildren(one, opacity);
        mask.End(painter, rect, opacity);
    }

    void VisitChildren(SceneObject parent, float opacity)
    {
        var children = parent.Children;
        for (var i = 0; i < children.Count; i++) Visit(children[i], opacity);
    }

    /// <summary>A graphic that fails is reported and switched off: everything else is still drawn, and the log stays readable.</summary>
    void Paint(RectTransform rect, float opacity)
    {
        // The cover and all that comes after it must be painted whole, so the clip ends here.
        if (cover is not null && ReferenceEquals(rect.Graphic, cover)) End(painter.Canvas);
        if (rect.Graphic is not { Color.Alpha: > 0 } graphic || !painter.Enter(rect, opacity, graphic.Margin)) return;
        var layers = painter.Canvas.SaveCount;
        try
        {
            graphic.Paint(painter);
        }
        catch (Exception fault)
        {
            // Drops the saves that the failed graphic left open, which would otherwise shift or
            // clip whatever is drawn next.
            painter.Canvas.RestoreToCount(layers);
            Log.Exception(new InvalidOperationException(
                $"{graphic.GetType().Name} on {graphic.Object.HierarchyName} cannot be drawn and is switched off.", fault));
            graphic.Enabled = false;
        }
    }
}
