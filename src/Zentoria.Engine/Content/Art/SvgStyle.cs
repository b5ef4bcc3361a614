using SkiaSharp;

namespace Zentoria.Engine.Content.Art;

/// <summary>What a part of a drawing inherits from the parts around it.</summary>
sealed record SvgStyle
{
    public SvgPaint? Fill { get; init; } = new SvgColour(SKColors.Black);
    public SvgPaint? Stroke { get; init; }
    public float FillOpacity { get; init; } = 1;
    public float StrokeOpacity { get; init; } = 1;
    public float StrokeWidth { get; init; } = 1;
    public SKStrokeCap Cap { get; init; } = SKStrokeCap.Butt;
    public SKStrokeJoin Join { get; init; } = SKStrokeJoin.Miter;
    public float[]? Dashes { get; init; }
    public SKPathFillType FillRule { get; init; } = SKPathFillType.Winding;
    public bool Smooth { get; init; } = true;
    public string FontFamily { get; init; } = "sans-serif";
    public float FontSize { get; init; } = 16;
    public int FontWeight { get; init; } = 400;
    public SKTextAlign TextAnchor { get; init; } = SKTextAlign.Left;
}

abstract record SvgPaint;

sealed record SvgColour(SKColor Colour) : SvgPaint;

sealed record SvgStop(float Offset, SKColor Colour);

/// <summary>A gradient; its points are parts of the painted shape's box unless it is in user space.</summary>
sealed record SvgGradient(SKPoint From, SKPoint To, float Radius, bool UserSpace, SvgStop[] Stops) : SvgPaint;

sealed record SvgPattern(SKRect Tile, SvgNode Content) : SvgPaint;
