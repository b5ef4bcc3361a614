using System.Buffers;
using System.Numerics;

namespace Zentoria.Engine.Text;

/// <summary>Divides broken lines into pages as high as the box. Where a page must turn it does so after a sentence, if that costs no further page.</summary>
sealed class PageDivider(ParsedText text, TextMeasure measure, LineBreaker breaker)
{
    const float lonely = .25f;

    static readonly SearchValues<char> sentenceEnds = SearchValues.Create(".!?…。！？");
    static readonly SearchValues<char> closing = SearchValues.Create("»”’)」』）");

    Vector2 box;
    bool isPaged;

    public void Run(TextStyle style, float size, Vector2 maxSize)
    {
        box = maxSize;
        isPaged = style.Overflow == TextOverflow.Page;
        if (!isPaged) return;
        var pages = Count();
        for (var (first, end) = (0, EndOfPage(0)); end < breaker.Lines.Count; (first, end) = (end, EndOfPage(end)))
        {
            if (breaker.Lines[end - 1].EndsPage || LastSentence(breaker.Lines[first].First, breaker.Lines[end].First) is not { } sentence) continue;
            breaker.Turns.Add(sentence);
            breaker.Run(style, size, maxSize.X);
            if (Count() > pages)
            {
                breaker.Turns.Remove(sentence);
                breaker.Run(style, size, maxSize.X);
            }
            end = EndOfPage(first);
        }
    }

    /// <summary>The line behind the page that begins with <paramref name="first"/>.</summary>
    public int EndOfPage(int first)
    {
        var lines = breaker.Lines;
        if (!isPaged) return lines.Count;
        var height = 0f;
        for (var i = first; i < lines.Count; i++)
        {
            height += lines[i].Height - lines[i].Spare;
            if (i > first && height > box.Y + 1) return i >= first + 2 && IsLoneWord(i) ? i - 1 : i;
            if (lines[i].EndsPage) return i + 1;
        }
        return lines.Count;
    }

    int Count()
    {
        var count = 0;
        for (var first = 0; first < breaker.Lines.Count; first = EndOfPage(first)) count++;
        return count;
    }

    /// <summary>Nobody wants to turn a page for one word: the line before goes with it.</summary>
    bool IsLoneWord(int line) => line == breaker.Lines.Count - 1 && breaker.Lines[line].Width < box.X * lonely;

    /// <summary>The last piece between the two with which a sentence begins; none if the next page begins with one anyway.</summary>
    int? LastSentence(int first, int next)
    {
        for (var i = next; i > first; i--)
            if (BeginsSentence(i)) return i == next ? null : i;
        return null;
    }

    bool BeginsSentence(int i)
    {
        if (!measure.Placements[i].MayBeginLine || text.Pieces[i] is not { Kind: PieceKind.Character, Value: <= char.MaxValue }) return false;
        // Behind a sentence may stand its quotation mark, a space and the button that reads it aloud.
        for (i--; i > 0 && (IsReading(i) || !IsCharacter(i) || LineRules.IsBlank(Value(i)) || closing.Contains((char)Value(i))); i--) ;
        if (i < 2 || !sentenceEnds.Contains((char)Value(i))) return false;
        // "M." is no sentence.
        return Value(i) != '.' || (char.IsLetterOrDigit((char)Value(i - 1)) && char.IsLetterOrDigit((char)Value(i - 2)));
    }

    bool IsReading(int i) => measure.Placements[i].Reading > 0;

    bool IsCharacter(int i) => text.Pieces[i].Kind == PieceKind.Character;

    int Value(int i) => text.Pieces[i].Value;
}
