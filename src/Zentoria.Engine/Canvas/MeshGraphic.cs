using SkiaSharp;

namespace Zentoria.Engine.Canvas;

/// <summary>A graphic that draws triangles of its own. They are built anew, once a frame at most, after <see cref="MarkChanged"/>.</summary>
public abstract class MeshGraphic : Graphic
{
    readonly MeshBuilder mesh = new();
    SKVertices? vertices;
    Rect builtFor;
    float builtScale;
    bool isStale = true;

    /// <summary>Picture whose parts the texture coordinates name.</summary>
    protected virtual SKImage? Texture => null;

    public void MarkChanged() => isStale = true;

    protected abstract void BuildMesh(MeshBuilder mesh);

    protected override void OnLookChanged() => MarkChanged();

    protected internal override float Margin => 1000;

    protected internal override void Paint(Painter painter)
    {
        var rect = Rect.Rect;
        if (isStale || rect != builtFor || painter.Scale != builtScale) Build(rect, painter);
        if (vertices is null) return;
        var paint = painter.Paint(SKColors.White);
        using var shader = Texture?.ToShader();
        paint.Shader = shader;
        painter.Canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
        paint.Shader = null;
    }

    protected override void OnDestroyed() => vertices?.Dispose();

    void Build(Rect rect, Painter painter)
    {
        (isStale, builtFor, builtScale) = (false, rect, painter.Scale);
        mesh.Clear();
        BuildMesh(mesh);
        vertices?.Dispose();
        vertices = null;
        if (mesh.TriangleCount == 0) return;

        var positions = new SKPoint[mesh.VertexCount];
        var colors = new SKColor[positions.Length];
        var places = Texture is null ? null : new SKPoint[positions.Length];
        for (var i = 0; i < positions.Length; i++)
        {
            ref var vertex = ref mesh.Vertices[i];
            positions[i] = painter.ToPixels(rect, vertex.Position);
            colors[i] = vertex.Color;
            if (places is not null) places[i] = new SKPoint(vertex.TextureCoordinate.X * Texture!.Width, (1 - vertex.TextureCoordinate.Y) * Texture.Height);
        }
        vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, positions, places, colors, mesh.Indices.ToArray());
    }
}
