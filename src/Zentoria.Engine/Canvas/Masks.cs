using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas;

/// <summary>Limits where the children of an object can be seen and pressed.</summary>
interface IMask
{
    /// <summary>The painter stands at the mask's rectangle.</summary>
    void Begin(Painter painter);

    void End(Painter painter, RectTransform rect, float opacity);

    bool LetsThrough(Vector2 localPoint);
}

/// <summary>Cuts children off at the rectangle's edges.</summary>
public sealed class RectMask : Component, IMask
{
    [Authored] Vector4 _padding;
    /// <summary>How far above and below what goes on there fades, where no sheet has an edge to cut it.</summary>
    [Authored] float _fade;

    SKShader? fading;
    (float Height, float Fade) fadingFor;

    RectTransform Rect => (RectTransform)Transform;

    /// <summary>Left, bottom, right, top: how far within the rectangle the cut lies.</summary>
    public Vector4 Padding { get => _padding; set => _padding = value; }

    protected override void OnEnabled() => Rect.Mask = this;

    protected override void OnDisabled() => Rect.Mask = null;

    protected override void OnDestroyed() => fading?.Dispose();

    void IMask.Begin(Painter painter)
    {
        var cut = _padding * painter.Scale;
        painter.Canvas.Save();
        var fade = _fade * painter.Scale;
        painter.Canvas.ClipRect(new SKRect(cut.X, cut.W - fade, painter.Width - cut.Z, painter.Height - cut.Y + fade));
        if (_fade > 0) painter.Canvas.SaveLayer();
    }

    void IMask.End(Painter painter, RectTransform rect, float opacity)
    {
        if (_fade > 0)
        {
            painter.Enter(rect, 1, 0);
            var paint = painter.Paint(SKColors.White);
            paint.BlendMode = SKBlendMode.DstIn;
            paint.Shader = Fading(painter.Height, _fade * painter.Scale);
            painter.Canvas.DrawPaint(paint);
            painter.Canvas.Restore();
        }
        painter.Canvas.Restore();
    }

    SKShader Fading(float height, float fade)
    {
        if (fading is not null && fadingFor == (height, fade)) return fading;
        fading?.Dispose();
        fadingFor = (height, fade);
        return fading = SKShader.CreateLinearGradient(new SKPoint(0, -fade), new SKPoint(0, height + fade),
            [SKColors.Transparent, SKColors.White, SKColors.White, SKColors.Transparent],
            [0, fade / (height + 2 * fade), 1 - fade / (height + 2 * fade), 1], SKShaderTileMode.Clamp);
    }

    bool IMask.LetsThrough(Vector2 localPoint) => Rect.Rect.Inset(_padding).Contains(localPoint);
}

/// <summary>Shows children only where the graphic of the same object has colour.</summary>
public sealed class ShapeMask : Component, IMask
{
    [Authored] bool _showGraphic = true;

    RectTransform Rect => (RectTransform)Transform;

    /// <summary>Whether the graphic is also seen itself, behind the children.</summary>
    public bool ShowGraphic { get => _showGraphic; set => _showGraphic = value; }

    protected override void OnEnabled() => Rect.Mask = this;

    protected override void OnDisabled() => Rect.Mask = null;

    void IMask.Begin(Painter painter)
    {
        var air = (Rect.Graphic?.Margin ?? 0) * painter.Scale;
        painter.Canvas.Save();
        // Each layer is as large as what is left of the screen here.
        painter.Canvas.ClipRect(new SKRect(-air, -air, painter.Width + air, painter.Height + air));
        painter.Canvas.SaveLayer();
    }

    void IMask.End(Painter painter, RectTransform rect, float opacity)
    {
        var cut = painter.Paint(SKColors.White);
        cut.Color = SKColors.White;
        cut.BlendMode = SKBlendMode.DstIn;
        painter.Canvas.SaveLayer(cut);
        if (rect.Graphic is { } shape && painter.Enter(rect, 1, shape.Margin)) shape.Paint(painter);
        painter.Canvas.Restore();
        painter.Canvas.Restore();
        painter.Canvas.Restore();
    }

    bool IMask.LetsThrough(Vector2 localPoint) => Rect.Graphic?.IsHit(localPoint) ?? true;
}
