using System.Numerics;
using System.Runtime.InteropServices;

namespace Zentoria.Engine.Text;

/// <summary>Gives every character its place, page by page.</summary>
sealed class LinePlacer(ParsedText text, TextMeasure measure, LineBreaker breaker, PageDivider divider)
{
    TextStyle style = null!;
    Vector2 box;

    public List<TextCharacter> Characters { get; } = [];
    public List<TextLine> Lines { get; } = [];
    public List<TextPage> Pages { get; } = [];

    /// <summary>Of the widest line and the highest page.</summary>
    public Vector2 Size { get; private set; }

    public bool IsReading(in TextCharacter character) => measure.Placements[character.Piece].Reading > 0;

    public void Run(TextStyle style, Vector2 maxSize)
    {
        this.style = style;
        Characters.Clear();
        Lines.Clear();
        Pages.Clear();
        Size = default;
        foreach (var line in breaker.Lines) Size = Size with { X = MathF.Max(Size.X, line.Width) };
        box = new Vector2(float.IsFinite(maxSize.X) ? maxSize.X : Size.X, maxSize.Y);

        for (var first = 0; first < breaker.Lines.Count;)
        {
            var end = divider.EndOfPage(first);
            PlacePage(first, end);
            first = end;
        }
    }

    void PlacePage(int first, int end)
    {
        var firstCharacter = Characters.Count;
        var (height, spare) = (0f, 0f);
        for (var i = first; i < end; i++) (height, spare) = (height + breaker.Lines[i].Height, spare + breaker.Lines[i].Spare);
        var closer = spare > 0 ? Math.Clamp((height - box.Y) / spare, 0, 1) : 0;
        height -= spare * closer;
        Size = Size with { Y = MathF.Max(Size.Y, height) };
        var y = !float.IsFinite(box.Y) ? 0 : style.VerticalAlignment switch
        {
            VerticalAlignment.Middle => (height - box.Y) / 2,
            VerticalAlignment.Bottom => height - box.Y,
            _ => 0,
        };
        for (var i = first; i < end; i++)
        {
            var line = breaker.Lines[i];
            line = line with { Above = line.Above - line.Spare * closer };
            PlaceLine(line, y);
            y -= line.Height;
        }
        Pages.Add(new TextPage(firstCharacter, Characters.Count - 1));
    }

    void PlaceLine(in BrokenLine line, float top)
    {
        var alignment = line.End > line.First ? text.Formats[text.Pieces[line.First].Format].Alignment ?? style.Alignment : style.Alignment;
        var free = box.X - line.Width;
        var left = alignment switch
        {
            HorizontalAlignment.Center => free / 2,
            HorizontalAlignment.Right => free,
            _ => 0,
        };
        var isStretched = alignment == HorizontalAlignment.Flush || (alignment == HorizontalAlignment.Justified && line.IsWrapped);
        var gap = isStretched ? free / Math.Max(1, Gaps(line)) : 0;
        var firstCharacter = Characters.Count;
        var baseline = top - line.Above;
        PlacePieces(line, left, baseline, gap);
        Lines.Add(new TextLine(firstCharacter, Characters.Count - firstCharacter, Pages.Count, left, isStretched ? box.X : line.Width, top, baseline,
            top - line.Height));
    }

    int Gaps(in BrokenLine line)
    {
        var gaps = 0;
        for (var i = line.First + 1; i < line.End; i++)
            if (measure.Placements[i].MayBeginLine) gaps++;
        return gaps;
    }

    void PlacePieces(in BrokenLine line, float x, float baseline, float gap)
    {
        var places = measure.Placements;
        var pieces = CollectionsMarshal.AsSpan(text.Pieces);
        var readingX = 0f;
        var baseEnd = x;
        for (var i = line.First; i < line.End; i++)
        {
            ref var place = ref places[i];
            if (i > line.First && place.MayBeginLine) x += gap;
            if (place.Reading > 0)
            {
                var reading = measure.Readings[place.Reading - 1];
                if (i == reading.First)
                {
                    var middle = reading.FirstBase < reading.First ? (StartOf(reading.FirstBase) + baseEnd) / 2 : x + reading.Width / 2;
                    readingX = middle - reading.Width / 2 + reading.Shift;
                }
                Add(i, pieces[i], place, new Vector2(readingX, baseline + place.Rise), place.Glyph.Advance * place.Size);
                readingX += place.Glyph.Advance * place.Size;
                x += place.Flow;
                continue;
            }
            x += place.Before;
            Add(i, pieces[i], place, new Vector2(x, baseline + place.Rise), place.Advance);
            baseEnd = x + place.Advance;
            x = baseEnd + place.After;
        }
        if (line.Ellipsis == 0) return;
        ref var ellipsis = ref places[line.Ellipsis];
        Add(line.Ellipsis, pieces[line.Ellipsis], ellipsis, new Vector2(x, baseline), ellipsis.Advance);
    }

    /// <summary>The word below a reading was placed just before it.</summary>
    float StartOf(int piece)
    {
        var last = Characters.Count - 1;
        while (Characters[last].Piece != piece) last--;
        return Characters[last].Origin.X;
    }

    void Add(int number, in Piece piece, in Placement place, Vector2 origin, float advance)
    {
        if (piece.Kind is PieceKind.Space or PieceKind.Page) return;
        var isLong = piece.Kind == PieceKind.Character && piece.Value > char.MaxValue;
        var character = new TextCharacter
        {
            Character = piece.Kind == PieceKind.Sprite ? '\uFFFC' : isLong ? HighHalf(piece.Value) : (char)piece.Value,
            HasInk = place.Size > 0 && piece.Kind switch
            {
                PieceKind.Sprite => true,
                PieceKind.Character => !LineRules.IsBlank(piece.Value),
                _ => false,
            },
            PointSize = place.Size,
            SourceIndex = piece.Source,
            Line = Lines.Count,
            Origin = origin,
            Advance = advance,
            Piece = number,
        };
        Characters.Add(character);
        if (!isLong) return;
        // Characters are counted as strings count them, so that every place in a string has its place in the layout.
        Characters.Add(character with
        {
            Character = (char)(0xDC00 + ((piece.Value - 0x10000) & 0x3FF)),
            HasInk = false,
            SourceIndex = piece.Source + 1,
            Origin = origin with { X = origin.X + advance },
            Advance = 0,
        });
    }

    static char HighHalf(int rune) => (char)(0xD800 + ((rune - 0x10000) >> 10));
}
