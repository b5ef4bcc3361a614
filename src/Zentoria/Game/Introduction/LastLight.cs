using SkiaSharp;
using Zentoria.Engine.Canvas;

namespace Zentoria.Game.Introduction;

/// <summary>Darkness around a pool of light as wide as its rectangle; made smaller, it lets less be seen.</summary>
public sealed class LastLight : Graphic
{
    static readonly float[] edge = [.8f, 1];

    protected override float Margin => 20000;

    protected override void Paint(Painter painter)
    {
        var center = new SKPoint(painter.Width / 2f, painter.Height / 2f);
        var paint = painter.Paint(SKColors.Black);
        using var shader = SKShader.CreateRadialGradient(center, painter.Width / 2f, [Color.WithAlpha(0), Color], edge, SKShaderTileMode.Clamp);
        paint.Shader = shader;
        painter.Canvas.DrawPaint(paint);
        paint.Shader = null;
    }
}
