using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zentoria.Engine.Text;

/// <summary>
/// The corners and colours of what is drawn, to be moved and tinted: four vertices a character (bottom left, top left,
/// top right, bottom right), then twelve for every line below words. <see cref="TextLayout.Push"/> shows the changes.
/// </summary>
public sealed class TextMesh
{
    internal const int LineVertices = 12;

    readonly List<Vector3> vertices = [];
    readonly List<SKColor> colors = [];

    public Span<Vector3> Vertices => CollectionsMarshal.AsSpan(vertices);

    public Span<SKColor> Colors => CollectionsMarshal.AsSpan(colors);

    internal void Clear()
    {
        vertices.Clear();
        colors.Clear();
    }

    internal int AddQuad(float left, float bottom, float right, float top, SKColor color)
    {
        var first = vertices.Count;
        CollectionsMarshal.SetCount(vertices, first + 4);
        CollectionsMarshal.SetCount(colors, first + 4);
        SetQuad(first, left, bottom, right, top);
        Colors[first..].Fill(color);
        return first;
    }

    /// <summary>Its ends are quads of their own, as wide as the line is thick.</summary>
    internal int AddLine(float left, float bottom, float right, float top, SKColor color)
    {
        var end = MathF.Min(top - bottom, (right - left) / 2);
        var first = AddQuad(left, bottom, left + end, top, color);
        AddQuad(left + end, bottom, right - end, top, color);
        AddQuad(right - end, bottom, right, top, color);
        return first;
    }

    void SetQuad(int first, float left, float bottom, float right, float top)
    {
        var quad = Vertices[first..];
        quad[0] = new Vector3(left, bottom, 0);
        quad[1] = new Vector3(left, top, 0);
        quad[2] = new Vector3(right, top, 0);
        quad[3] = new Vector3(right, bottom, 0);
    }
}
