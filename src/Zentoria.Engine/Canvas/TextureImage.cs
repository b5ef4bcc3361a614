using SkiaSharp;

namespace Zentoria.Engine.Canvas;

/// <summary>Shows pixels that something else makes: a stroke drawing, a loaded photograph.</summary>
public sealed class TextureImage : Graphic
{
    SKColorFilter? filter;

    /// <summary>Not owned: who made it disposes it.</summary>
    public SKImage? Texture { get; set; }

    protected internal override int Picture => HashCode.Combine(Texture, Color);

    protected internal override void Paint(Painter painter)
    {
        if (Texture is null) return;
        var paint = painter.Paint(SKColors.White.WithAlpha(Color.Alpha));
        if (Color.WithAlpha(255) != SKColors.White) paint.ColorFilter = filter ??= SKColorFilter.CreateBlendMode(Color.WithAlpha(255), SKBlendMode.Modulate);
        if (Texture.Width == painter.Width && Texture.Height == painter.Height) painter.Canvas.DrawImage(Texture, 0, 0, painter.Sampling, paint);
        else painter.Canvas.DrawImage(Texture, SKRect.Create(painter.Width, painter.Height),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.None), paint);
    }

    protected override void OnLookChanged()
    {
        filter?.Dispose();
        filter = null;
    }

    protected override void OnDestroyed() => OnLookChanged();
}
