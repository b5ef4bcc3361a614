using SkiaSharp;

namespace Zentoria.Japanese.Strokes;

/// <summary>How a character is written: one closed outline (SVG path data) and one line of points a stroke, y downwards.</summary>
public sealed record CharacterStrokes(string character, string[] strokes, StrokeControlPoints[] cp)
{
    /// <summary>Characters are drawn in a square of this size.</summary>
    public const int Size = 1000;
}

/// <summary>The middle line of a stroke from its start to its end, two points at least.</summary>
public sealed record StrokeControlPoints(SKPointI[] p);
