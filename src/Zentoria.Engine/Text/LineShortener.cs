using System.Numerics;
using System.Runtime.InteropServices;

namespace Zentoria.Engine.Text;

/// <summary>Ends a text that is larger than its box with an ellipsis.</summary>
sealed class LineShortener(TextMeasure measure, LineBreaker breaker)
{
    public void Run(Vector2 maxSize)
    {
        var lines = breaker.Lines;
        var kept = 0;
        for (var height = 0f; kept < lines.Count && (kept == 0 || height + lines[kept].Height <= maxSize.Y + 1); kept++) height += lines[kept].Height;
        var isCut = kept < lines.Count;
        lines.RemoveRange(kept, lines.Count - kept);
        foreach (ref var line in CollectionsMarshal.AsSpan(lines))
            if (line.Width > maxSize.X + 1) Shorten(ref line, maxSize.X);
        if (isCut && lines[^1].Ellipsis == 0) Shorten(ref CollectionsMarshal.AsSpan(lines)[^1], maxSize.X);
    }

    void Shorten(ref BrokenLine line, float maxWidth)
    {
        var ellipsis = measure.AddEllipsis(line.First);
        var places = measure.Placements;
        var (end, x) = (line.First, 0f);
        while (end < line.End && !measure.EndsLine(end) && x + places[end].Flow <= maxWidth - places[ellipsis].Advance) x += places[end++].Flow;
        while (end > line.First && end < line.End && places[end].IsGlued) x -= places[--end].Flow;
        line = line with { End = end, Width = x + places[ellipsis].Advance, Ellipsis = ellipsis, IsWrapped = false };
    }
}
