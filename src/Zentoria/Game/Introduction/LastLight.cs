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
        var canvas = painter.Canvas;
        var pool = SKRect.Create(painter.Width, painter.Height);
        canvas.Save();
        canvas.ClipRect(SKRect.Inflate(pool, -1, -1), SKClipOperation.Difference);
        canvas.DrawPaint(painter.Paint(Color));
        canvas.Restore();

        var paint = painter.Paint(SKColors.Black);
        using var shader =
            SKShader.CreateRadialGradient(new SKPoint(pool.MidX, pool.MidY), pool.MidX, [Color.WithAlpha(0), Color], edge, SKShaderTileMode.Clamp);
        paint.Shader = shader;
        canvas.DrawRect(pool, paint);
        paint.Shader = null;
    }
}
