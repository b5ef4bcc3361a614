using System.Numerics;
using SkiaSharp;

namespace Zentoria.Engine.Canvas;

/// <summary>
/// What a graphic draws with: a canvas whose origin is the upper left corner of the graphic's rectangle, y downwards,
/// in pixels. Sizes and places are whole pixels unless something in the tree is turned or scaled.
/// </summary>
public sealed class Painter
{
    readonly SKPaint paint = new();
    Matrix3x2 toScreen;
    float screenHeight;

    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>Pixels a unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>The rectangle's size in pixels.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>What the groups above the graphic leave of it.</summary>
    public float Opacity { get; private set; } = 1;

    /// <summary>Whether one pixel of the drawing is one of the screen; pictures are then copied, not scaled.</summary>
    public bool IsExact { get; private set; }

    public SKSamplingOptions Sampling => IsExact ? SKSamplingOptions.Default : new SKSamplingOptions(SKFilterMode.Linear);

    internal void Begin(SKCanvas canvas, float height)
    {
        Canvas = canvas;
        screenHeight = height;
    }

    internal void Enter(UICanvas canvas)
    {
        Scale = canvas.ScaleFactor;
        toScreen = canvas.WorldToScreen;
    }

    /// <summary>Turns to a rectangle. False when nothing of it can be seen.</summary>
    internal bool Enter(RectTransform rect, float opacity, float margin)
    {
        var local = rect.Rect;
        Width = Round(local.Width * Scale);
        Height = Round(local.Height * Scale);
        Opacity = opacity;
        var matrix = rect.WorldMatrix * toScreen;
        IsExact = matrix.M12 == 0 && matrix.M21 == 0 && IsNear(matrix.M11) && IsNear(matrix.M22);

        var corner = Vector2.Transform(new Vector2(local.X, local.Y + local.Height), matrix);
        var pixels = IsExact
            ? SKMatrix.CreateTranslation(Round(corner.X), Round(screenHeight - corner.Y))
            : new SKMatrix(matrix.M11 / Scale, -matrix.M21 / Scale, corner.X, -matrix.M12 / Scale, matrix.M22 / Scale, screenHeight - corner.Y, 0, 0, 1);
        Canvas.SetMatrix(pixels);
        var air = margin * Scale;
        return !Canvas.QuickReject(new SKRect(-air, -air, Width + air, Height + air));
    }

    /// <summary>A paint for one drawing call, with that colour weakened by the opacity.</summary>
    public SKPaint Paint(SKColor color)
    {
        paint.Reset();
        paint.IsAntialias = true;
        paint.Color = color.WithAlpha((byte)(color.Alpha * Opacity + .5f));
        return paint;
    }

    /// <summary>From the graphic's own space, seen from the pivot with y upwards, to pixels of this drawing.</summary>
    public SKPoint ToPixels(in Rect rect, Vector2 local) => new((local.X - rect.X) * Scale, (rect.Y + rect.Height - local.Y) * Scale);

    internal static int Round(float value) => (int)MathF.Floor(value + .5f);

    bool IsNear(float factor) => MathF.Abs(factor - Scale) < 1e-4f * Scale;
}
