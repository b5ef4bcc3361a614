using SkiaSharp;

namespace Zentoria.Strokes;

/// <summary>Widens a centre line to the outline that a felt pen leaves: round at both ends, a little thinner towards the end.</summary>
sealed class FeltPen(float radius)
{
    const float taper = 0.28f;
    const float tolerance = 0.6f;
    const double arcStep = Math.PI / 12;

    /// <summary>Characters with many strokes are written with a thinner pen, or their strokes would run together.</summary>
    public static FeltPen For(int strokes) => new(Math.Clamp(40 - 1.3f * strokes, 20, 36));

    public IReadOnlyList<SKPoint> Outline(CentreLine line) =>
        [.. Simplify([.. Walk(line.Points).Where(point => IsOnEdge(point, line.Points)).Select(point => point.Position)])
            .Select(point => (SKPoint)SKPointI.Round(point)).Distinct()];

    /// <summary>Once around the line: along its left side, round the end, back along its right side, round the start.</summary>
    IEnumerable<EdgePoint> Walk(IReadOnlyList<SKPoint> line)
    {
        var last = line.Count - 1;
        var headings = Enumerable.Range(0, last).Select(i => Heading(line[i], line[i + 1])).ToArray();
        var turns = headings.Select((heading, i) => (From: i, Heading: heading))
            .Concat(headings.Select((heading, i) => (From: i + 1, Heading: heading + Math.PI)).Reverse())
            .ToArray();

        for (var i = 0; i < turns.Length; i++)
        {
            var (corner, heading) = turns[(i + 1) % turns.Length];
            var turn = Math.IEEERemainder(heading - turns[i].Heading, 2 * Math.PI);
            if (corner == last && turns[i].From == last - 1 || corner == 0 && i == turns.Length - 1) turn = Math.PI;
            var steps = (int)(Math.Max(turn, 0) / arcStep);
            for (var step = 0; step <= steps; step++)
                yield return At(line, corner, turns[i].Heading + turn * (step + 0.5) / (steps + 1) - Math.PI / 2);
        }
    }

    EdgePoint At(IReadOnlyList<SKPoint> line, int index, double direction)
    {
        var reach = Radius(index, line.Count);
        return new EdgePoint(index, line[index] + new SKPoint((float)Math.Cos(direction) * reach, (float)Math.Sin(direction) * reach));
    }

    /// <summary>On the inner side of a bend some points fall inside the stroke. Far parts of the line do not count: a loop crosses itself.</summary>
    bool IsOnEdge(EdgePoint point, IReadOnlyList<SKPoint> line)
    {
        var near = (int)(Math.PI * radius / CentreLine.Step);
        for (var i = Math.Max(0, point.Index - near); i <= Math.Min(line.Count - 1, point.Index + near); i++)
            if (SKPoint.Distance(point.Position, line[i]) < Radius(i, line.Count) - tolerance) return false;
        return true;
    }

    float Radius(int index, int count) => radius * (1 - taper * index / (count - 1));

    static double Heading(SKPoint from, SKPoint to) => Math.Atan2(to.Y - from.Y, to.X - from.X);

    /// <summary>Leaves out every point that the line between its neighbours passes closely enough.</summary>
    static List<SKPoint> Simplify(List<SKPoint> points)
    {
        if (points.Count < 3) return points;
        var (first, last) = (points[0], points[^1]);
        var farthest = Enumerable.Range(1, points.Count - 2).MaxBy(i => Distance(points[i], first, last));
        if (Distance(points[farthest], first, last) <= tolerance) return [first, last];
        return [.. Simplify(points[..(farthest + 1)]), .. Simplify(points[farthest..]).Skip(1)];
    }

    static float Distance(SKPoint point, SKPoint from, SKPoint to)
    {
        var way = to - from;
        var share = way.LengthSquared == 0 ? 0 : ((point.X - from.X) * way.X + (point.Y - from.Y) * way.Y) / way.LengthSquared;
        return SKPoint.Distance(point, from + new SKPoint(way.X * Math.Clamp(share, 0, 1), way.Y * Math.Clamp(share, 0, 1)));
    }

    readonly record struct EdgePoint(int Index, SKPoint Position);
}
