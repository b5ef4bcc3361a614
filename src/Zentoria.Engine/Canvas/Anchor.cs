/*
 * Turns words such as top-left into a point within a rectangle, where X runs from left to right
 * and Y from bottom to top, both from 0 to 1.
 */
using System.Numerics;

namespace Zentoria.Engine.Canvas;

/// <summary>A corner, side or the middle of a rectangle, as content writes it: <c>center</c>, <c>top</c>, <c>bottom-left</c>.</summary>
public readonly record struct Anchor(float X, float Y)
{
    public static Anchor Center { get; } = new(.5f, .5f);
    public static Anchor TopLeft { get; } = new(0, 1);

    public static implicit operator Vector2(Anchor anchor) => new(anchor.X, anchor.Y);

    public static Anchor Parse(string text)
    {
        // An axis that no word names stays in the middle: top gives (.5, 1), bottom-left gives (0,
        // 0). An empty text throws.
        var anchor = Center;
        foreach (var side in text.Split('-'))
        {
            anchor = side switch
            {
                "center" => anchor,
                "left" => anchor with { X = 0 },
                "right" => anchor with { X = 1 },
                "bottom" => anchor with { Y = 0 },
                "top" => anchor with { Y = 1 },
                _ => throw new FormatException($"'{text}' is no anchor. Write center, top, bottom, left, right or a corner such as top-left."),
            };
        }
        return anchor;
    }
}
