using SkiaSharp;

namespace Zentoria.Engine.Content.Art;

/// <summary>The paints of one drawing pass; every colour is multiplied with the tint.</summary>
sealed class SvgPen(SKColor tint) : IDisposable
{
    readonly SKPaint fill = new() { Style = SKPaintStyle.Fill };
    readonly SKPaint stroke = new() { Style = SKPaintStyle.Stroke };
    readonly SKPaint layer = new();

    public SKPaint Fill(SvgStyle style, SKPath shape)
    {
        Set(fill, style.Fill!, style.FillOpacity, shape);
        fill.IsAntialias = style.Smooth;
        return fill;
    }

    public SKPaint Stroke(SvgStyle style, SKPath shape)
    {
        Set(stroke, style.Stroke!, style.StrokeOpacity, shape);
        stroke.IsAntialias = style.Smooth;
        stroke.StrokeWidth = style.StrokeWidth;
        stroke.StrokeCap = style.Cap;
        stroke.StrokeJoin = style.Join;
        stroke.PathEffect?.Dispose();
        stroke.PathEffect = style.Dashes is null ? null : SKPathEffect.CreateDash(style.Dashes, 0);
        return stroke;
    }

    public SKPaint Layer(float opacity)
    {
        layer.Color = SKColors.White.WithAlpha((byte)(opacity * 255 + .5f));
        return layer;
    }

    public void Dispose()
    {
        foreach (var paint in (SKPaint[])[fill, stroke, layer])
        {
            paint.Shader?.Dispose();
            paint.PathEffect?.Dispose();
            paint.Dispose();
        }
    }

    void Set(SKPaint paint, SvgPaint source, float opacity, SKPath shape)
    {
        paint.Shader?.Dispose();
        paint.Shader = null;
        if (source is SvgColour plain)
        {
            paint.Color = Tinted(plain.Colour, opacity);
            return;
        }
        paint.Color = SKColors.White.WithAlpha((byte)(opacity * 255 + .5f));
        paint.Shader = source is SvgPattern pattern ? Shader(pattern) : Shader((SvgGradient)source, shape.Bounds);
    }

    SKColor Tinted(SKColor colour, float opacity) => new(
        Multiply(colour.Red, tint.Red), Multiply(colour.Green, tint.Green), Multiply(colour.Blue, tint.Blue),
        (byte)(colour.Alpha * opacity + .5f));

    static byte Multiply(byte a, byte b) => (byte)((a * b + 127) / 255);

    SKShader Shader(SvgGradient gradient, SKRect box)
    {
        var colours = gradient.Stops.Select(stop => Tinted(stop.Colour, 1)).ToArray();
        var offsets = gradient.Stops.Select(stop => stop.Offset).ToArray();
        var place = gradient.UserSpace
            ? SKMatrix.Identity
            : new SKMatrix(box.Width, 0, box.Left, 0, box.Height, box.Top, 0, 0, 1);
        return gradient.Radius > 0
            ? SKShader.CreateRadialGradient(gradient.From, gradient.Radius, colours, offsets, SKShaderTileMode.Clamp, place)
            : SKShader.CreateLinearGradient(gradient.From, gradient.To, colours, offsets, SKShaderTileMode.Clamp, place);
    }

    SKShader Shader(SvgPattern pattern)
    {
        using var recorder = new SKPictureRecorder();
        using var pen = new SvgPen(tint);
        pattern.Content.Draw(recorder.BeginRecording(pattern.Tile), pen);
        using var picture = recorder.EndRecording();
        return picture.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, SKFilterMode.Linear, SKMatrix.Identity, pattern.Tile);
    }
}
