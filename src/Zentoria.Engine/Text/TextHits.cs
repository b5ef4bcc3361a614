using System.Numerics;

namespace Zentoria.Engine.Text;

/// <summary>What lies at a point of a text, and where a caret stands in it.</summary>
public static class TextHits
{
    public static TextBox BoundsOf(this TextLayout text, int character)
    {
        var c = text.Characters[character];
        return new TextBox(c.Origin.X, c.Bottom, c.Origin.X + c.Advance, c.Top);
    }

    /// <summary>A link reaches over the gaps between its words and over the whole height of its lines. One that cannot be seen is not there.</summary>
    public static LinkHit LinkAt(this TextLayout text, Vector2 point)
    {
        foreach (var link in text.Links)
        {
            var end = link.FirstCharacter + link.CharacterCount;
            var nearest = text.Nearest(point, link.FirstCharacter, end, true);
            if (nearest < 0) continue;
            var line = text.Lines[text.Characters[nearest].Line];
            if (point.Y > line.Top || point.Y < line.Bottom) continue;
            var (left, right) = text.Extent(Math.Max(line.FirstCharacter, link.FirstCharacter), Math.Min(line.FirstCharacter + line.CharacterCount, end));
            if (point.X >= left && point.X <= right) return new LinkHit(link, nearest, text.BoundsOf(nearest));
        }
        return default;
    }

    /// <summary>The character nearest to a point, or -1 in an empty text.</summary>
    public static int NearestCharacter(this TextLayout text, Vector2 point, bool visibleOnly) =>
        text.Nearest(point, 0, text.Characters.Length, visibleOnly);

    /// <summary>The place before a character; behind the last one for the text's length. The box has no width.</summary>
    public static TextBox CaretAt(this TextLayout text, int index)
    {
        var characters = text.Characters;
        var line = text.Lines[^1];
        if (index < characters.Length) line = text.Lines[characters[index].Line];
        var x = index < line.FirstCharacter + line.CharacterCount ? characters[index].Origin.X
            : line.CharacterCount > 0 ? characters[index - 1].Origin.X + characters[index - 1].Advance
            : line.Left;
        return new TextBox(x, line.Bottom, x, line.Top);
    }

    /// <summary>The caret index nearest to a point.</summary>
    public static int IndexAt(this TextLayout text, Vector2 point)
    {
        var lines = text.Lines;
        var number = 0;
        while (number < lines.Length - 1 && point.Y < lines[number].Bottom) number++;
        var line = lines[number];
        var end = line.FirstCharacter + line.CharacterCount;
        for (var i = line.FirstCharacter; i < end; i++)
        {
            var c = text.Characters[i];
            if (c.Character == '\n') return i;
            if (!char.IsLowSurrogate(c.Character) && point.X < c.Origin.X + c.Advance / 2) return i;
        }
        return end;
    }

    /// <summary>Fills a list with a box for every line that the characters from start to before end touch.</summary>
    public static void Select(this TextLayout text, int start, int end, List<TextBox> boxes)
    {
        boxes.Clear();
        foreach (var line in text.Lines)
        {
            var first = Math.Max(start, line.FirstCharacter);
            var last = Math.Min(end, line.FirstCharacter + line.CharacterCount);
            if (first >= last) continue;
            var (left, right) = text.Extent(first, last);
            boxes.Add(new TextBox(left, line.Bottom, right, line.Top));
        }
    }

    static (float Left, float Right) Extent(this TextLayout text, int first, int end)
    {
        var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (var c in text.Characters[first..end])
        {
            left = MathF.Min(left, c.Origin.X);
            right = MathF.Max(right, c.Origin.X + c.Advance);
        }
        return (left, right);
    }

    /// <summary>What is still to appear has its place already.</summary>
    static bool IsSeen(this TextLayout text, int index) =>
        text.Characters[index] is { IsVisible: true, VertexIndex: var vertex } && text.Mesh.Colors[vertex].Alpha > 0;

    static int Nearest(this TextLayout text, Vector2 point, int first, int end, bool visibleOnly)
    {
        var nearest = -1;
        var shortest = float.PositiveInfinity;
        for (var i = first; i < end; i++)
        {
            if (visibleOnly && !text.IsSeen(i)) continue;
            var distance = text.BoundsOf(i).DistanceTo(point);
            if (distance >= shortest) continue;
            (nearest, shortest) = (i, distance);
        }
        return nearest;
    }
}
