using SkiaSharp;

namespace Zentoria.Engine.Canvas.Looks;

/// <summary>Colours what was drawn in the present layer with the gradient of a material.</summary>
static class Gradients
{
    public static void Cover(Painter painter, Material material)
    {
        var paint = painter.Paint(SKColors.White);
        paint.Color = SKColors.White;
        paint.BlendMode = SKBlendMode.SrcIn;
        paint.Shader = material.Gradient;
        // The gradient covers a square of one unit; the graphic's size stretches it.
        painter.Canvas.Scale(painter.Width, painter.Height);
        painter.Canvas.DrawPaint(paint);
        painter.Canvas.Restore();
        paint.Shader = null;
    }

    public static SKShader Make(Material material)
    {
        var colors = material.Colors.Select(static x => x.Color).ToArray();
        if (colors.Length == 0) throw new InvalidOperationException($"Material '{material.Name}' is a gradient without colours. Give it some.");
        if (material.Kind == MaterialKind.HorizontalGradient) return Line(colors, new SKPoint(1, 0));
        if (material.Kind == MaterialKind.VerticalGradient) return Line(colors, new SKPoint(0, 1));
        if (colors.Length != 4) throw new InvalidOperationException($"Material '{material.Name}' needs four colours, one a corner; it has {colors.Length}.");

        // Two rows of colours, the lower one fading in downwards.
        using var upper = Line(colors[..2], new SKPoint(1, 0));
        using var lower = Line(colors[2..], new SKPoint(1, 0));
        using var fade = Line([SKColors.Transparent, SKColors.White], new SKPoint(0, 1));
        using var faded = SKShader.CreateCompose(fade, lower, SKBlendMode.SrcIn);
        return SKShader.CreateCompose(upper, faded, SKBlendMode.SrcOver);
    }

    static SKShader Line(SKColor[] colors, SKPoint end) => SKShader.CreateLinearGradient(SKPoint.Empty, end, colors, SKShaderTileMode.Clamp);
}
