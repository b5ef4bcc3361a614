/*
 * Walks a text's pieces from first to last and fills one placement for each, so that an index
 * means the same piece in both lists. Measure handles ordinary pieces, with Follow settling breaks
 * and shared room, while AddReading takes a whole reading at once and gives its room to the
 * characters before it. Both keep flow, the width of the still unbroken line, in step with later
 * changes to earlier pieces. Run must come first, and again for another size; AddEllipsis then
 * appends pieces that the next Run drops.
 */
using System.Runtime.InteropServices;

namespace Zentoria.Engine.Text;

/// <summary>Gives every piece its glyph and its room, and finds the readings over kanji.</summary>
sealed class TextMeasure(ParsedText text)
{
    readonly List<Placement> placements = [];
    readonly List<Reading> readings = [];
    TextStyle style = null!;
    float baseSize;

    // What the line holds so far.
    float flow;
    /// <summary>
    /// On the same scale as flow; the readings of the next word may not begin before it.
    /// </summary>
    float lastReadingEnd;
    /// <summary>
    /// Room pushed in behind the last word with a reading, which a low mark right after it may use.
    /// </summary>
    float roomForReading;
    ReadWord word;
    int lastRune;
    int lastPiece;
    bool afterSpace;

    public Span<Placement> Placements => CollectionsMarshal.AsSpan(placements);

    public ReadOnlySpan<Reading> Readings => CollectionsMarshal.AsSpan(readings);

    public void Run(TextStyle style, float size)
    {
        this.style = style;
        baseSize = size;
        // Drops what AddEllipsis put behind the text's own pieces, or it would be measured as
        // text.
        CollectionsMarshal.SetCount(text.Pieces, text.OwnPieces);
        readings.Clear();
        placements.Clear();
        CollectionsMarshal.SetCount(placements, text.Pieces.Count);
        // SetCount may leave old contents in the list, while Measure and Widen add to what they
        // find and need zeros.
        Placements.Clear();
        BeginLine();
        for (var i = 0; i < text.Pieces.Count; i++)
        {
            if (IsReading(i, out var last))
            {
                AddReading(i, last);
                i = last;
                continue;
            }
            Measure(i);
        }
        // Comes last, as it needs the finished advances and reading numbers.
        KeepWordsWhole();
    }

    /// <summary>Japanese breaks anywhere, but a word of it between two spaces is a word like its neighbours: “てから and あとで are after”.</summary>
    void KeepWordsWhole()
    {
        const int longestWord = 8;
        var (first, length) = (0, 0);
        // The step beyond the end closes the last word as a gap would.
        for (var i = 0; i <= placements.Count; i++)
        {
            if (i < placements.Count && !EndsLine(i) && !IsGap(i))
            {
                if (Placements[i].Reading == 0) length++;
                continue;
            }
            // A space at one side is enough. In てから before a space, three characters are within
            // the limit, so the second and third lose their chance to begin a line; the first
            // keeps its own.
            var isBesideSpace = first > 0 && IsGap(first - 1) || i < placements.Count && IsGap(i);
            if (isBesideSpace && length <= longestWord)
                for (var k = first + 1; k < i; k++)
                    Placements[k].MayBeginLine &= !LineRules.IsWide(text.Pieces[k].Value) && !LineRules.IsWide(text.Pieces[k - 1].Value);
            (first, length) = (i + 1, 0);
        }
    }

    bool IsGap(int i) => text.Pieces[i] is { Kind: PieceKind.Character, Value: ' ' } && Placements[i].Advance > 0;

    /// <summary>Adds an ellipsis that looks like the given piece, and gives its number.</summary>
    public int AddEllipsis(int like)
    {
        var number = text.Pieces.Count;
        text.Pieces.Add(text.Pieces[like] with { Kind = PieceKind.Character, Value = '…' });
        // Adding may move the list's storage, so spans taken from Placements earlier must be
        // fetched again.
        placements.Add(default);
        // Forgets the line measured before, so that Follow finds no neighbour and widens no piece
        // of the text.
        BeginLine();
        Measure(number);
        return number;
    }

    public bool EndsLine(int piece) => text.Pieces[piece].Kind is PieceKind.LineBreak or PieceKind.Page;

    void BeginLine()
    {
        flow = 0;
        // Lower than any place, so the first reading of a line collides with nothing.
        lastReadingEnd = float.NegativeInfinity;
        roomForReading = 0;
        lastRune = '\n';
        lastPiece = -1;
        afterSpace = false;
    }

    void Measure(int i)
    {
        var piece = text.Pieces[i];
        ref var format = ref CollectionsMarshal.AsSpan(text.Formats)[piece.Format];
        ref var place = ref Placements[i];
        place.Size = format.Size.At(baseSize);
        place.Rise = format.Rise.At(baseSize);
        switch (piece.Kind)
        {
            case PieceKind.LineBreak or PieceKind.Page:
                BeginLine();
                return;
            // Does not pass through Follow, so the characters at both sides of the step still
            // count as neighbours.
            case PieceKind.Space:
                place.Advance = piece.Space.At(baseSize);
                break;
            case PieceKind.Sprite:
                place.Advance = place.Size * (style.Sprites?.Find(text.Sprites[piece.Value].Name)?.Aspect ?? 1);
                Follow(i, ref place, LineRules.Picture);
                break;
            case PieceKind.Character:
                place.IsSlanted = format.Italic || style.Styles.HasFlag(FontStyles.Italic);
                place.Glyph = style.Font.Find(piece.Value == '\t' ? ' ' : piece.Value, Weight(format));
                if (!LineRules.IsEmpty(piece.Value)) place.Advance = place.Glyph.Advance * place.Size + format.Spacing.At(baseSize);
                Follow(i, ref place, piece.Value);
                break;
        }
        flow += place.Flow;
    }

    int Weight(in TextFormat format)
    {
        var weight = format.Weight > 0 ? format.Weight : style.Weight;
        if (!format.Bold && !style.Styles.HasFlag(FontStyles.Bold)) return weight;
        // Bold goes up from a weight that is bold already: 400 becomes 700, but 700 becomes 900.
        return weight < 700 ? 700 : 900;
    }

    /// <summary>Decides whether a line may begin here, and leaves room for the marks that begin or end.</summary>
    void Follow(int i, ref Placement place, int rune)
    {
        var format = text.Formats[text.Pieces[i].Format];
        var last = lastPiece < 0 ? default : text.Formats[text.Pieces[lastPiece].Format];
        if (format.Mark.Number != last.Mark.Number)
        {
            if (lastPiece >= 0) Widen(lastPiece, 0, last.Mark.Room);
            // Added directly and not by Widen, as Measure adds this piece's whole Flow afterwards
            // and the room would count twice.
            place.Before += format.Mark.Room;
        }
        // Words may be parted by spaces without width.
        if (lastPiece >= 0 && (!afterSpace || Placements[lastPiece].Advance == 0))
        {
            if (LineRules.SharesRoom(lastRune, rune)) Widen(lastPiece, 0, -place.Size / 2);
            // Cancels the push behind the word, so the mark stands close to the last kanji, below
            // the overhanging reading. The pieces of a reading do not pass through here, so
            // lastPiece is still that kanji.
            if (LineRules.IsLow(rune)) Widen(lastPiece, 0, -roomForReading);
        }
        if (!LineRules.IsSpace(rune)) roomForReading = 0;
        var isUnbroken = format.Unbroken != 0 && format.Unbroken == last.Unbroken;
        place.MayBeginLine = lastPiece >= 0 && !isUnbroken && LineRules.AllowBreak(lastRune, afterSpace, rune);
        afterSpace = LineRules.IsSpace(rune);
        lastPiece = i;
        // Stays at the last rune that was no space: at the b of "a b", AllowBreak gets a and b,
        // and afterSpace tells of the space between.
        if (!afterSpace) lastRune = rune;
    }

    /// <summary>
    /// For pieces that flow already counts; negative amounts take room back.
    /// </summary>
    void Widen(int piece, float before, float after)
    {
        Placements[piece].Before += before;
        Placements[piece].After += after;
        flow += before + after;
    }

    /// <summary>A reading is raised text between a step back and another step.</summary>
    bool IsReading(int first, out int last)
    {
        last = first;
        var pieces = CollectionsMarshal.AsSpan(text.Pieces);
        var formats = CollectionsMarshal.AsSpan(text.Formats);
        if (pieces[first].Kind != PieceKind.Space || pieces[first].Space.At(baseSize) >= 0) return false;
        var rise = formats[pieces[first].Format].Rise.At(baseSize);
        for (last++; last < pieces.Length && pieces[last].Kind == PieceKind.Character; last++)
            if (formats[pieces[last].Format].Rise.At(baseSize) <= rise) return false;
        // At least one character must stand between the steps, and only now does last point at the
        // closing one.
        return last > first + 1 && last < pieces.Length && pieces[last].Kind == PieceKind.Space;
    }

    /// <summary>The two steps add up to the number of characters below; each alone only guesses the reading's width.</summary>
    void AddReading(int first, int last)
    {
        var format = text.Formats[text.Pieces[first].Format];
        var size = format.Size.At(baseSize);
        // The guessed width cancels out. Over two characters of size 20, a reading guessed 30 wide
        // has steps of -35 and 5; their difference of 40, divided by 20, gives 2.
        var steps = text.Pieces[last].Space.At(baseSize) - text.Pieces[first].Space.At(baseSize);
        var firstBase = FirstBase(first, size > 0 ? (int)MathF.Round(steps / size) : 0);
        var width = MeasureReading(first, last, size, format.Rise.At(baseSize));

        // Asked before the new reading is added, while the last in the list is still the one
        // before it.
        var goesOn = readings.Count > 0 && GoesOn(readings[^1].Last, firstBase);
        readings.Add(new Reading(firstBase, first, last, width));
        // With no characters below, the reading takes its own width in the line; otherwise its
        // pieces keep an advance of 0.
        if (firstBase == first)
        {
            Placements[first].Advance = width;
            flow += width;
        }
        else
        {
            if (goesOn) TakeBackRoom();
            else word = new ReadWord(firstBase, readings.Count - 1, lastReadingEnd);
            PushApart(first - 1, size);
        }

        for (var i = firstBase + 1; i <= last; i++)
        {
            Placements[i].IsGlued = true;
            Placements[i].MayBeginLine = false;
        }
        // The first kanji of a later reading in the word may not begin a line, but unlike those
        // after it, it is not glued.
        if (goesOn) Placements[firstBase].MayBeginLine = false;
    }

    /// <summary>Kanji next to each other are one word, unless they explain themselves apart; a word joiner makes one of two: 八 and 時.</summary>
    bool GoesOn(int last, int next)
    {
        // Different links keep even touching kanji apart.
        if (last == next - 1) return text.Formats[text.Pieces[last].Format].Link == text.Formats[text.Pieces[next].Format].Link;
        var isJoined = false;
        for (var i = last + 1; i < next; i++)
        {
            if (Placements[i].Flow > 0) return false;
            isJoined |= text.Pieces[i].Value == LineRules.Joiner;
        }
        return isJoined;
    }

    int FirstBase(int end, int characters)
    {
        var first = end;
        for (var i = end - 1; i >= 0 && characters > 0; i--)
        {
            var piece = text.Pieces[i];
            // Steps outside a reading are passed over. Those of an earlier reading end the search,
            // so no two readings claim the same characters.
            if (piece.Kind == PieceKind.Space && Placements[i].Reading == 0) continue;
            if (piece.Kind != PieceKind.Character || Placements[i].Reading > 0 || LineRules.IsSpace(piece.Value)) break;
            // A character beyond char.MaxValue counts as two, as in UTF-16.
            characters -= piece.Value > char.MaxValue ? 2 : 1;
            first = i;
        }
        return first;
    }

    float MeasureReading(int first, int last, float wordSize, float wordRise)
    {
        var look = style.Reading;
        // The smallest size holds only up to the word's own: with a part of .5 and a minimum of
        // 12, a word of 20 gets 12 and a word of 8 gets 8.
        var size = MathF.Min(wordSize, MathF.Max(look.Size * wordSize, look.MinSize));
        var width = 0f;
        for (var i = first; i <= last; i++)
        {
            ref var place = ref Placements[i];
            // Numbers the two steps as well, so that FirstBase stops at them and KeepWordsWhole
            // does not count them.
            place.Reading = readings.Count + 1;
            if (text.Pieces[i].Kind != PieceKind.Character || text.Formats[text.Pieces[i].Format].Size.At(baseSize) <= 0) continue;
            place.Size = size;
            place.Rise = wordRise + look.Offset * wordSize;
            place.Glyph = style.Font.Find(text.Pieces[i].Value, look.Weight);
            width += place.Glyph.Advance * size;
        }
        return width;
    }

    /// <summary>
    /// Readings much wider than their word, or some that would touch the reading before it, move the words apart, but never the kanji of one.
    /// </summary>
    void PushApart(int lastBase, float size)
    {
        var baseWidth = 0f;
        for (var i = word.FirstBase; i <= lastBase; i++) baseWidth += Placements[i].Flow;
        var own = Readings[word.FirstReading..];
        var width = 0f;
        foreach (var reading in own) width += reading.Width;
        // Half of what is too wide goes to each side: readings of 60 over kanji of 40, with 10
        // allowed to overhang, give a push of 5.
        var push = MathF.Max(0, width - baseWidth - style.Reading.Overhang * size) / 2;
        var pull = word.FirstBase > 0 && text.Pieces[word.FirstBase - 1] is { Kind: PieceKind.Character } before && LineRules.IsLow(before.Value)
            ? MathF.Min(push, size / 2) : 0;
        if (pull > 0) Widen(word.FirstBase - 1, 0, -pull);
        // No piece behind the last kanji has added to flow yet, so flow is the word's end, with
        // the pull already taken off.
        var start = flow - baseWidth + push;
        // Must come before the word is widened, since Spread centres by each Flow and would count
        // the push as part of a kanji.
        var (left, right) = Spread(push + style.Reading.Overhang * size / 2, baseWidth);
        // If the reading before ends at 52 and this one would begin at 47, the word moves on by 5.
        // That room goes in front only.
        var collision = MathF.Max(0, word.ReadingEndBefore - start - left);
        Widen(word.FirstBase, push + collision, 0);
        Widen(lastBase, 0, push);
        word = word with { LastBase = lastBase, Before = push + collision, After = push, Pull = pull };
        roomForReading = push;
        lastReadingEnd = start + collision + right;
    }

    /// <summary>The word goes on, and all its readings find their room anew.</summary>
    void TakeBackRoom()
    {
        // Takes off just the recorded amounts, as Before and After may also hold the room of
        // marks. If they stayed, PushApart would take the old push for width of the kanji.
        Widen(word.FirstBase, -word.Before, 0);
        Widen(word.LastBase, 0, -word.After);
        if (word.Pull > 0) Widen(word.FirstBase - 1, 0, word.Pull);
    }

    /// <summary>Each reading stands over the middle of its kanji, or as near as the others let it.</summary>
    /// <param name="overhang">How far they may reach over the word at each side.</param>
    /// <returns>Where they begin and end, from the beginning of the word.</returns>
    (float Left, float Right) Spread(float overhang, float baseWidth)
    {
        var own = CollectionsMarshal.AsSpan(readings)[word.FirstReading..];
        Span<float> wanted = stackalloc float[own.Length], pushedRight = stackalloc float[own.Length], pushedLeft = stackalloc float[own.Length];
        var at = 0f;
        for (var i = 0; i < own.Length; i++)
        {
            var end = at;
            for (var k = own[i].FirstBase; k < own[i].First; k++) end += Placements[k].Flow;
            wanted[i] = (at + end - own[i].Width) / 2;
            at = end;
        }
        // A lone reading stays over the middle, and its Shift stays 0.
        if (own.Length == 1) return (wanted[0], wanted[0] + own[0].Width);

        // One pass moves readings right until none overlap, the next moves them left. PushApart
        // made the overhang large enough for all of them together.
        for (var i = 0; i < own.Length; i++) pushedRight[i] = MathF.Max(wanted[i], i == 0 ? -overhang : pushedRight[i - 1] + own[i - 1].Width);
        for (var i = own.Length - 1; i >= 0; i--)
        {
            var limit = (i == own.Length - 1 ? baseWidth + overhang : pushedLeft[i + 1]) - own[i].Width;
            pushedLeft[i] = MathF.Min(wanted[i], limit);
        }
        // Whichever way they were pushed, they may not leave the word by the other side.
        for (var i = own.Length - 1; i >= 0; i--)
            pushedRight[i] = MathF.Min(pushedRight[i], (i == own.Length - 1 ? baseWidth + overhang : pushedRight[i + 1]) - own[i].Width);
        for (var i = 0; i < own.Length; i++) pushedLeft[i] = MathF.Max(pushedLeft[i], i == 0 ? -overhang : pushedLeft[i - 1] + own[i - 1].Width);
        // Neither arrangement overlaps, so their mean does not either. Over two kanji of 20 with
        // an overhang of 5, readings of 24 and 20 want to begin at -2 and 20. Pushed right they
        // begin at -2 and 22, pushed left at -4 and 20; the means -3 and 21 give shifts of -1 and
        // 1.
        for (var i = 0; i < own.Length; i++) own[i] = own[i] with { Shift = (pushedRight[i] + pushedLeft[i]) / 2 - wanted[i] };
        return (wanted[0] + own[0].Shift, wanted[^1] + own[^1].Shift + own[^1].Width);
    }

    /// <summary>Kanji next to each other that each have a reading, and the room that these took so far.</summary>
    readonly record struct ReadWord(int FirstBase, int FirstReading, float ReadingEndBefore, int LastBase = 0, float Before = 0,
        float After = 0, float Pull = 0);
}
