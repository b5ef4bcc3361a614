using SkiaSharp;

namespace Zentoria.Strokes;

/// <summary>
/// The bands with which the game hides a stroke until it is written: one from each numbered point to the next.
/// Whatever sticks out of them would be seen too early.
/// </summary>
sealed class Mask
{
    const float width = 170;
    const float padding = 50;

    readonly List<SKPoint[]> triangles = [];

    public Mask(IReadOnlyList<SKPoint> points)
    {
        var (left, right) = (SKPoint.Empty, SKPoint.Empty);
        for (var i = 1; i < points.Count; i++)
        {
            var (from, to) = (points[i - 1], points[i]);
            var along = SKPoint.Normalize(points[Math.Min(i + 1, points.Count - 1)] - from);
            var side = new SKPoint(-along.Y * width / 2, along.X * width / 2);
            var padding = new SKPoint(along.X * Mask.padding, along.Y * Mask.padding);
            if (i == 1) (left, right) = (from - padding + side, from - padding - side);
            if (i == points.Count - 1) to += padding;
            triangles.Add([left, to + side, right]);
            triangles.Add([right, to + side, to - side]);
            (left, right) = (to + side, to - side);
        }
    }

    public bool Covers(IEnumerable<SKPoint> outline) => outline.All(point => triangles.Any(triangle => Contains(triangle, point)));

    static bool Contains(SKPoint[] triangle, SKPoint point)
    {
        var (a, b, c) = (Side(triangle[0], triangle[1], point), Side(triangle[1], triangle[2], point), Side(triangle[2], triangle[0], point));
        return a >= 0 && b >= 0 && c >= 0 || a <= 0 && b <= 0 && c <= 0;
    }

    static float Side(SKPoint from, SKPoint to, SKPoint point) =>
        (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
}
