using System.Numerics;

namespace Zentoria.Engine.Text;

/// <param name="Width">Without the spaces at its end.</param>
/// <param name="IsWrapped">The text goes on in the next line for want of room.</param>
readonly record struct BrokenLine(int First, int End, float Width, float Above, float Below, bool IsWrapped, bool EndsPage)
{
    /// <summary>The piece that stands for what was cut off, or 0.</summary>
    public int Ellipsis { get; init; }

    /// <summary>The part of <see cref="Above"/> that it gives up where a page would not hold it otherwise.</summary>
    public float Spare { get; init; }

    /// <summary>How far characters and the lines under them go down from the base line.</summary>
    public float Reach { get; init; }

    public float Height => Above + Below;
}

/// <summary>Distributes measured pieces over lines.</summary>
sealed class LineBreaker(ParsedText text, TextMeasure measure)
{
    const float tolerance = .01f;
    /// <summary>Below the characters of the line above, in em.</summary>
    const float airAboveReadings = .08f;

    public List<BrokenLine> Lines { get; } = [];

    /// <summary>The pieces with which a new page begins though the last one has room.</summary>
    public HashSet<int> Turns { get; } = [];

    /// <summary>A word was wider than its line.</summary>
    public bool HasTornWord { get; private set; }

    public void Run(TextStyle style, float size, float maxWidth)
    {
        Lines.Clear();
        HasTornWord = false;
        var places = measure.Placements;
        var start = 0;
        var lastBreak = 0;
        var x = 0f;
        for (var i = 0; i < places.Length; i++)
        {
            if (i > start && Turns.Contains(i)) End(i, false, true);
            ref var place = ref places[i];
            var kind = text.Pieces[i].Kind;
            if (kind is PieceKind.LineBreak or PieceKind.Page)
            {
                End(i + 1, false, kind == PieceKind.Page);
                continue;
            }
            if (place.MayBeginLine) lastBreak = i;
            if (style.Wrap && x + place.Before + place.Advance > maxWidth + tolerance && !IsSpace(i))
            {
                var cut = lastBreak > start ? lastBreak : Tear(start, i);
                if (cut > start)
                {
                    End(cut, true, false);
                    i = cut - 1;
                    continue;
                }
            }
            x += place.Flow;
        }
        if (start < places.Length || places.Length == 0 || text.Pieces[^1].Kind == PieceKind.LineBreak) End(places.Length, false, false);

        void End(int end, bool wrapped, bool endsPage)
        {
            Lines.Add(Measure(start, end, style, size, wrapped, endsPage));
            start = end;
            x = 0;
        }
    }

    /// <summary>Whether every page that the text asks for fits the box, without torn words.</summary>
    public bool Fits(Vector2 maxSize)
    {
        if (HasTornWord) return false;
        var height = 0f;
        foreach (var line in Lines)
        {
            height += line.Height - line.Spare;
            if (height > maxSize.Y + tolerance || line.Width > maxSize.X + tolerance) return false;
            if (line.EndsPage) height = 0;
        }
        return true;
    }

    int Tear(int start, int at)
    {
        HasTornWord = true;
        while (at > start && measure.Placements[at].IsGlued) at--;
        return at;
    }

    bool IsSpace(int i) =>
        text.Pieces[i] is var piece && (piece.Kind == PieceKind.Space || piece.Kind == PieceKind.Character && LineRules.IsSpace(piece.Value));

    BrokenLine Measure(int first, int end, TextStyle style, float size, bool wrapped, bool endsPage)
    {
        var places = measure.Placements;
        float width = 0, flow = 0, tallest = 0, readings = 0, underline = 0;
        for (var i = first; i < end; i++)
        {
            flow += places[i].Flow;
            if (!IsSpace(i)) width = flow;
            if (text.Formats[text.Pieces[i].Format].Line is { Number: not 0 } line)
                underline = MathF.Max(underline, LineLook.Gap * places[i].Size + line.WidthAt(places[i].Size));
            if (places[i].Reading > 0) readings = MathF.Max(readings, places[i].Rise + EmBox.Ascent * places[i].Size);
            else if (text.Pieces[i].Kind is PieceKind.Character or PieceKind.Sprite) tallest = MathF.Max(tallest, places[i].Size);
        }
        if (tallest == 0) tallest = end > first && places[end - 1].Size > 0 ? places[end - 1].Size : size;
        var leading = (style.LineHeight - 1) / 2;
        var above = tallest * (EmBox.Ascent + leading + style.RoomAbove);
        // Readings may reach out of the box, but not into the line above.
        if (Lines.Count > 0 && readings > 0) above = MathF.Max(above, readings + tallest * airAboveReadings + Lines[^1].Reach - Lines[^1].Below);
        return new BrokenLine(first, end, width, above, tallest * (EmBox.Descent + leading), wrapped, endsPage)
        {
            Reach = MathF.Max(tallest * EmBox.Descent, underline),
            Spare = style.Overflow == TextOverflow.Page && readings == 0 ? tallest * style.RoomAbove : 0,
        };
    }
}
