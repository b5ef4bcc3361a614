/*
 * Adds two separate shapes to a mesh. DrawSegments lays down four vertices for each segment and
 * then links them by index, so it relies on their order in DrawVerticesForSegment; AddArc builds a
 * fan of triangles around a centre vertex.
 */
using SkiaSharp;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Widgets;

/// <summary>Thick lines and pieces of a pie.</summary>
public static class VertexExtensions
{
    /// <param name="fillGaps">Joins each segment to the next one where the line bends.</param>
    public static void DrawSegments(this MeshBuilder vh, SKColor color, IReadOnlyList<Vector2> points, float thickness, bool fillGaps)
    {
        if (points.Count < 2) return;
        // Indices count from here, so that vertices already in the mesh are left alone.
        var first = vh.VertexCount;
        for (var i = 1; i < points.Count; i++) vh.DrawVerticesForSegment(points[i - 1], points[i], color, thickness);
        for (var s = first; s < vh.VertexCount; s += 4)
        {
            vh.AddTriangle(s, s + 1, s + 2);
            vh.AddTriangle(s + 2, s + 1, s + 3);
            // The last segment has no next one to join: three points give 8 vertices, and only the
            // first four are joined to what follows.
            if (!fillGaps || s + 4 >= vh.VertexCount) continue;
            vh.AddTriangle(s + 2, s + 3, s + 5);
            vh.AddTriangle(s + 2, s + 4, s + 5);
        }
    }

    public static void DrawVerticesForSegment(this MeshBuilder vh, Vector2 a, Vector2 b, SKColor color, float thickness)
    {
        // At right angles to the segment: from (0, 0) to (10, 0) it is (0, 10), and a thickness of
        // 4 makes half (0, 2).
        var normal = new Vector2(a.Y - b.Y, b.X - a.X);
        var length = normal.Length();
        // A segment of almost no length has no direction; zero avoids the division and still
        // yields four vertices.
        var half = length > 1e-5f ? normal / length * thickness * .5f : Vector2.Zero;
        vh.AddVertexForPoint(a - half, color);
        vh.AddVertexForPoint(a + half, color);
        vh.AddVertexForPoint(b - half, color);
        vh.AddVertexForPoint(b + half, color);
    }

    public static void AddVertexForPoint(this MeshBuilder vh, Vector2 p, SKColor color) => vh.AddVertex(p, color);

    /// <summary>A piece of a pie, in degrees clockwise from the top. The mesh must be empty.</summary>
    public static void AddArc(this MeshBuilder vh, SKColor color, Vector2 center, float startAngle, float arcAngle, float radius, bool clockwise,
        int nSegmentsForFullCircle)
    {
        var middle = new Vector2(.5f);
        vh.AddVertex(center, color, middle);
        // Rounded up: 95 degrees at 36 segments a circle are 9.5, so 10 segments of 9.5 degrees.
        var count = (int)MathF.Ceiling(MathF.Abs(arcAngle) / 360 * nSegmentsForFullCircle);
        var step = arcAngle / count;
        for (var i = 0; i <= count; i++)
        {
            // Start 0 and arc 90 run from 90 down to 0, or up from 0 to 90 if not clockwise: the
            // same piece, wound the other way.
            var degrees = clockwise ? 90 - startAngle - i * step : 90 - startAngle - MathF.Abs(arcAngle) + i * step;
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            var offset = radius * new Vector2(cos, sin);
            vh.AddVertex(center + offset, color, middle + offset / (2 * radius));
            // Vertex 0 is the centre and the rim starts at 1, which holds only in a mesh that was
            // empty.
            if (i > 0) vh.AddTriangle(0, i, i + 1);
        }
    }
}
