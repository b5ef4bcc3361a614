using SkiaSharp;

namespace Zentoria.Engine.Content.Art;

/// <summary>One part of a drawing, ready to be drawn.</summary>
abstract class SvgNode
{
    public SKMatrix Transform { get; init; } = SKMatrix.Identity;
    public SKPath? Clip { get; init; }
    public SvgNode? Mask { get; init; }
    public float Opacity { get; init; } = 1;

    protected abstract void DrawInside(SKCanvas canvas, SvgPen pen);

    public void Draw(SKCanvas canvas, SvgPen pen)
    {
        if (Opacity <= 0) return;
        var before = canvas.Save();
        if (!Transform.IsIdentity) canvas.Concat(Transform);
        if (Clip is not null) canvas.ClipPath(Clip, antialias: true);
        if (Opacity < 1) canvas.SaveLayer(pen.Layer(Opacity));
        if (Mask is null)
            DrawInside(canvas, pen);
        else
            DrawMasked(canvas, pen, Mask);
        canvas.RestoreToCount(before);
    }

    void DrawMasked(SKCanvas canvas, SvgPen pen, SvgNode mask)
    {
        canvas.SaveLayer();
        DrawInside(canvas, pen);
        using var brightness = SKColorFilter.CreateLumaColor();
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstIn, ColorFilter = brightness };
        canvas.SaveLayer(cut);
        using var untinted = new SvgPen(SKColors.White);
        mask.Draw(canvas, untinted);
        canvas.Restore();
        canvas.Restore();
    }
}

sealed class SvgGroup(IReadOnlyList<SvgNode> children) : SvgNode
{
    protected override void DrawInside(SKCanvas canvas, SvgPen pen)
    {
        foreach (var child in children)
            child.Draw(canvas, pen);
    }
}

sealed class SvgShape(SKPath path, SvgStyle style) : SvgNode
{
    protected override void DrawInside(SKCanvas canvas, SvgPen pen)
    {
        if (style.Fill is not null) canvas.DrawPath(path, pen.Fill(style, path));
        if (style.Stroke is not null && style.StrokeWidth > 0) canvas.DrawPath(path, pen.Stroke(style, path));
    }
}
