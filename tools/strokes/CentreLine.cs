using System.Xml.Linq;
using SkiaSharp;

namespace Zentoria.Strokes;

/// <summary>The way the pen takes for one stroke, as points at even distances, in a square of 1000 units with y downwards.</summary>
sealed class CentreLine
{
    public const float Step = 5;
    const float sourceSize = 109;
    const float size = 1000;
    const int cornerReach = 7;
    const int shoulder = 12;
    const double sharpTurn = 0.9;

    CentreLine(SKPath path)
    {
        using var measure = new SKPathMeasure(path, false, 8);
        var count = Math.Max(2, (int)(measure.Length / Step));
        Points = [.. Enumerable.Range(0, count + 1).Select(i => measure.GetPosition(measure.Length * i / count))];
    }

    public IReadOnlyList<SKPoint> Points { get; }

    public static IReadOnlyList<CentreLine> ReadAll(string package, string character)
    {
        var file = Path.Combine(package, "dist", "main", $"{char.ConvertToUtf32(character, 0):x5}.svg");
        return [.. XDocument.Load(file).Descendants().Where(e => e.Name.LocalName == "path").Select(e => Read((string)e.Attribute("d")!))];
    }

    /// <summary>As few points as hide the outline, at even steps where possible: the pen then seems to move at one speed.</summary>
    public IReadOnlyList<SKPoint> ControlPoints(IReadOnlyList<SKPoint> outline)
    {
        var corners = Corners().ToArray();
        var shoulders = corners.SelectMany(corner => new[] { corner - shoulder, corner, corner + shoulder }).Where(i => i > 0 && i < Points.Count - 1);
        int[][] choices = [[], corners, [.. shoulders.Order()]];
        for (var distance = 240; distance >= 20; distance -= 20)
            foreach (var knots in choices)
            {
                var points = Between(knots, distance).ToArray();
                if (new Mask(points).Covers(outline)) return points;
            }
        throw new InvalidDataException($"No points hide the stroke from {Points[0]} to {Points[^1]}.");
    }

    static CentreLine Read(string data)
    {
        using var path = SKPath.ParseSvgPathData(data);
        path.Transform(SKMatrix.CreateScale(size / sourceSize, size / sourceSize));
        return new CentreLine(path);
    }

    IEnumerable<SKPoint> Between(int[] corners, float distance)
    {
        yield return Round(Points[0]);
        foreach (var (from, to) in corners.Prepend(0).Zip(corners.Append(Points.Count - 1)))
        {
            var parts = Math.Max(1, (int)Math.Round((to - from) * Step / distance));
            for (var part = 1; part <= parts; part++)
                yield return Round(Points[from + (to - from) * part / parts]);
        }
    }

    IEnumerable<int> Corners()
    {
        var last = 0;
        for (var i = cornerReach; i < Points.Count - cornerReach; i++)
        {
            var around = Enumerable.Range(i - cornerReach, 2 * cornerReach + 1);
            if (i - last <= cornerReach || Turn(i) < sharpTurn || around.Any(j => Turn(j) > Turn(i))) continue;
            last = i;
            yield return i;
        }
    }

    double Turn(int i)
    {
        if (i < cornerReach || i >= Points.Count - cornerReach) return 0;
        var (before, after) = (Points[i] - Points[i - cornerReach], Points[i + cornerReach] - Points[i]);
        return Math.Abs(Math.Atan2(before.X * after.Y - before.Y * after.X, before.X * after.X + before.Y * after.Y));
    }

    static SKPoint Round(SKPoint point) => SKPointI.Round(point);
}
