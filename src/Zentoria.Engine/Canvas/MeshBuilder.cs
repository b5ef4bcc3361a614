using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zentoria.Engine.Canvas;

/// <param name="Position">In the graphic's own space: from its pivot, y upwards.</param>
/// <param name="TextureCoordinate">0 to 1, y upwards.</param>
public readonly record struct MeshVertex(Vector2 Position, SKColor Color, Vector2 TextureCoordinate = default);

/// <summary>Collects the corners and triangles of a drawing of one's own.</summary>
public sealed class MeshBuilder
{
    readonly List<MeshVertex> vertices = [];
    readonly List<ushort> indices = [];

    public int VertexCount => vertices.Count;
    public int TriangleCount => indices.Count / 3;
    public Span<MeshVertex> Vertices => CollectionsMarshal.AsSpan(vertices);
    public ReadOnlySpan<ushort> Indices => CollectionsMarshal.AsSpan(indices);

    public void Clear()
    {
        vertices.Clear();
        indices.Clear();
    }

    public void AddVertex(Vector2 position, SKColor color, Vector2 textureCoordinate = default) =>
        AddVertex(new MeshVertex(position, color, textureCoordinate));

    public void AddVertex(in MeshVertex vertex)
    {
        if (vertices.Count > ushort.MaxValue)
            throw new InvalidOperationException($"A mesh has {ushort.MaxValue + 1} corners at most. Divide the drawing among several graphics.");
        vertices.Add(vertex);
    }

    public void AddTriangle(int a, int b, int c)
    {
        indices.Add((ushort)a);
        indices.Add((ushort)b);
        indices.Add((ushort)c);
    }
}
