using SkiaSharp;
using Zentoria.Engine.Content.Art;

namespace Zentoria.Engine.Canvas.Looks;

/// <summary>One skin in pixels. Only its middle is ever stretched, so that corners stay crisp.</summary>
sealed class Skin : IDisposable
{
    const float large = 400 * 400;

    readonly ArtImage image;
    readonly SKPointI air;
    readonly SKSizeI box;
    readonly SKRectI middle;
    readonly SKColor? plain;
    /// <summary>Its nine parts, of which the middle one has a single colour.</summary>
    readonly SKLattice lattice;
    readonly SKShader? tiles;

    Skin(ArtImage image, SkinRule rule, SKSizeI box, SKPointI air, SKPointI border)
    {
        (this.image, this.box, this.air) = (image, box, air);
        middle = Middle(border);
        plain = PlainColor();
        if (plain is { } color)
            lattice = new SKLattice
            {
                XDivs = [middle.Left, middle.Right],
                YDivs = [middle.Top, middle.Bottom],
                RectTypes = [default, default, default, default, SKLatticeRectType.FixedColor, default, default, default, default],
                Colors = [default, default, default, default, color, default, default, default, default],
            };
        var start = new SKPointI(air.X - image.Offset.X, air.Y - image.Offset.Y);
        if (plain is { Alpha: 255 } && rule.Fit != SkinFit.Repeat)
            HidesWithin = Math.Max(Math.Max(middle.Left - start.X, start.X + box.Width - middle.Right),
                Math.Max(middle.Top - start.Y, start.Y + box.Height - middle.Bottom));
        if (rule.Fit == SkinFit.Repeat) tiles = image.Image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat);
    }

    /// <summary>So many pixels from its edges it hides all that lies behind; none for one that does so nowhere.</summary>
    public int? HidesWithin { get; }

    public static Skin Make(SvgPicture picture, SkinRule rule, SKSize box, SKSizeI pixels, SKColor tint)
    {
        // The box begins and ends at whole pixels, also at scales at which its air does not.
        var x = pixels.Width / box.Width;
        var y = pixels.Height / box.Height;
        var air = new SKPointI((int)MathF.Ceiling(rule.Air * x), (int)MathF.Ceiling(rule.Air * y));
        var border = new SKPointI((int)MathF.Ceiling(rule.Slice * x), (int)MathF.Ceiling(rule.Slice * y));
        var image = ArtRaster.Make(new SKSize(pixels.Width + 2 * air.X, pixels.Height + 2 * air.Y), canvas =>
        {
            canvas.Translate(air.X - rule.Air * x, air.Y - rule.Air * y);
            canvas.Scale(x, y);
            picture.Draw(canvas, tint);
        });
        return new Skin(image, rule, pixels, air, border);
    }

    /// <summary>Draws it around a box of this size at the canvas' origin.</summary>
    public void Draw(SKCanvas canvas, int width, int height, SKSamplingOptions sampling, SKPaint paint)
    {
        if (tiles is not null)
        {
            if (sampling == SKSamplingOptions.Default) CopyTiles(canvas, width, height, paint);
            else
            {
                paint.Shader = tiles;
                canvas.DrawRect(0, 0, width, height, paint);
                paint.Shader = null;
            }
            return;
        }
        var left = image.Offset.X - air.X;
        var top = image.Offset.Y - air.Y;
        if (width == box.Width && height == box.Height)
        {
            canvas.DrawImage(image.Image, left, top, sampling, paint);
            return;
        }
        var target = SKRect.Create(left, top, image.Image.Width + width - box.Width, image.Image.Height + height - box.Height);
        if (plain is { } color && (sampling == SKSamplingOptions.Default || IsLargeAndUpright(canvas, target)))
            DrawAroundPlain(canvas, target, color, sampling, paint);
        else if (plain is not null) canvas.DrawImageLattice(image.Image, lattice, target, sampling.Filter, paint);
        else canvas.DrawImageNinePatch(image.Image, middle, target, sampling.Filter, paint);
    }

    /// <summary>Copies are faster than a shader.</summary>
    void CopyTiles(SKCanvas canvas, int width, int height, SKPaint paint)
    {
        canvas.Save();
        canvas.ClipRect(new SKRect(0, 0, width, height));
        for (var y = 0; y < height; y += image.Image.Height)
            for (var x = 0; x < width; x += image.Image.Width)
                canvas.DrawImage(image.Image, x, y, SKSamplingOptions.Default, paint);
        canvas.Restore();
    }

    /// <summary>Nobody sees that it begins at a whole pixel while it grows.</summary>
    static bool IsLargeAndUpright(SKCanvas canvas, SKRect target) =>
        target.Width * target.Height >= large && canvas.TotalMatrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 };

    /// <summary>
    /// Filling the middle with its colour is six times faster than stretching pixels over it. All parts end at whole pixels of the screen, so that they meet.
    /// </summary>
    void DrawAroundPlain(SKCanvas canvas, SKRect target, SKColor color, SKSamplingOptions sampling, SKPaint paint)
    {
        var inner = new SKRect(
            target.Left + middle.Left, target.Top + middle.Top,
            target.Right - (image.Image.Width - middle.Right), target.Bottom - (image.Image.Height - middle.Bottom));
        if (inner.Width < 0 || inner.Height < 0)
        {
            canvas.DrawImageNinePatch(image.Image, middle, target, SKFilterMode.Nearest, paint);
            return;
        }
        var matrix = canvas.TotalMatrix;
        Span<float> fromX = [0, middle.Left, middle.Right, image.Image.Width],
            toX = [OnScreenX(target.Left), OnScreenX(inner.Left), OnScreenX(inner.Right), OnScreenX(target.Right)];
        Span<float> fromY = [0, middle.Top, middle.Bottom, image.Image.Height],
            toY = [OnScreenY(target.Top), OnScreenY(inner.Top), OnScreenY(inner.Bottom), OnScreenY(target.Bottom)];
        canvas.ResetMatrix();
        for (var y = 0; y < 3; y++)
            for (var x = 0; x < 3; x++)
            {
                var to = new SKRect(toX[x], toY[y], toX[x + 1], toY[y + 1]);
                if ((x, y) != (1, 1) && !to.IsEmpty)
                    canvas.DrawImage(image.Image, new SKRect(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]), to, sampling, paint);
            }
        var before = paint.Color;
        paint.Color = color.WithAlpha((byte)(color.Alpha * before.Alpha / 255));
        canvas.DrawRect(new SKRect(toX[1], toY[1], toX[2], toY[2]), paint);
        paint.Color = before;
        canvas.SetMatrix(matrix);

        float OnScreenX(float x) => Painter.Round(matrix.TransX + matrix.ScaleX * x);
        float OnScreenY(float y) => Painter.Round(matrix.TransY + matrix.ScaleY * y);
    }

    SKColor? PlainColor()
    {
        using var pixels = image.Image.PeekPixels();
        if (pixels is null) return null;
        var color = pixels.GetPixelColor(middle.Left, middle.Top);
        for (var y = middle.Top; y < middle.Bottom; y++)
            for (var x = middle.Left; x < middle.Right; x++)
                if (pixels.GetPixelColor(x, y) != color) return null;
        return color;
    }

    public void Dispose()
    {
        tiles?.Dispose();
        image.Image.Dispose();
    }

    SKRectI Middle(SKPointI border)
    {
        var (left, right) = Between(air.X - image.Offset.X, box.Width, border.X, image.Image.Width);
        var (top, bottom) = Between(air.Y - image.Offset.Y, box.Height, border.Y, image.Image.Height);
        return new SKRectI(left, top, right, bottom);
    }

    static (int, int) Between(int start, int length, int border, int limit)
    {
        var from = Math.Clamp(start + Math.Min(border, length / 2), 0, limit - 1);
        return (from, Math.Clamp(start + length - border, from + 1, limit));
    }
}
