using System.Globalization;
using System.Numerics;

namespace Zentoria.Engine.Canvas;

/// <summary>Where a rectangle lies in its parent, as content writes it: <c>center 720 420</c>, <c>top * 64 0 24</c>, <c>fill 8 8 8 8</c>.</summary>
public readonly record struct RectSettings(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Position, Vector2 SizeDelta)
{
    const string form =
        "Write an anchor (center, top, bottom, left, right, top-left …), width and height ('*' fills the parent, '50%-24' half of it less 24), "
        + "then an offset inwards from the anchored sides (from a centre: right and up); or 'fill' with up to four margins: left, top, right, bottom.";

    /// <summary>Covers its parent.</summary>
    public static RectSettings Fill { get; } = new(Vector2.Zero, Vector2.One, new Vector2(.5f), Vector2.Zero, Vector2.Zero);

    public static RectSettings Parse(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length is 0 or > 5) throw new FormatException($"'{text}' is no rectangle. {form}");
        return parts[0] == "fill" ? ParseFill(parts, text) : ParseAnchored(parts, text);
    }

    static RectSettings ParseFill(string[] parts, string text)
    {
        // One margin counts for all sides, two for sideways and upright ones.
        float At(int index) => Number(parts[index], text);
        var (left, top, right, bottom) = parts.Length switch
        {
            1 => (0f, 0f, 0f, 0f),
            2 => (At(1), At(1), At(1), At(1)),
            3 => (At(1), At(2), At(1), At(2)),
            5 => (At(1), At(2), At(3), At(4)),
            _ => throw new FormatException($"'{text}' must have one, two or four margins. {form}"),
        };
        return Fill with { Position = new Vector2(left - right, bottom - top) / 2, SizeDelta = -new Vector2(left + right, bottom + top) };
    }

    static RectSettings ParseAnchored(string[] parts, string text)
    {
        Vector2 anchor = Anchor.Parse(parts[0]);
        var (min, max) = (anchor, anchor);
        var size = new Vector2(100);
        if (parts.Length is 2 or 4) throw new FormatException($"'{text}' needs width and height, and both numbers of an offset. {form}");
        if (parts.Length > 2)
        {
            (min.X, max.X, size.X) = ParseLength(parts[1], anchor.X, text);
            (min.Y, max.Y, size.Y) = ParseLength(parts[2], anchor.Y, text);
        }
        var offset = parts.Length > 3 ? new Vector2(Number(parts[3], text), Number(parts[4], text)) : Vector2.Zero;
        if (anchor.X == 1) offset.X = -offset.X;
        if (anchor.Y == 1) offset.Y = -offset.Y;
        return new RectSettings(min, max, anchor, offset, size);
    }

    /// <summary>The anchors at both ends, and what is added to the length between them.</summary>
    static (float Min, float Max, float Size) ParseLength(string word, float anchor, string text)
    {
        if (word == "*") return (0, 1, 0);
        if (word.Split('%') is not [var percent, var rest]) return (anchor, anchor, Number(word, text));
        var share = Number(percent, text) / 100;
        return (anchor * (1 - share), anchor + (1 - anchor) * share, rest.Length == 0 ? 0 : Number(rest, text));
    }

    static float Number(string word, string text) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"'{word}' in '{text}' is no number. {form}");
}
