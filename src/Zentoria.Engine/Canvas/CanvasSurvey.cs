using System.Numerics;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas;

/// <summary>Walks over what is visible without painting it: what has not changed need not be drawn again.</summary>
sealed class CanvasSurvey
{
    HashCode hash;
    Vector2 screenSize;

    /// <summary>A number for everything that is seen; another one when any of it changed.</summary>
    public int Picture { get; private set; }

    /// <summary>A plain surface covers the whole screen.</summary>
    public bool HidesWorld { get; private set; }

    public void Run(List<UICanvas> canvases, Vector2 size)
    {
        (hash, screenSize, HidesWorld) = (new HashCode(), size, false);
        hash.Add(size);
        foreach (var canvas in canvases)
            if (canvas.IsDrawnAlone) Visit(canvas.Object, canvas, CanvasRenderer.OpacityAbove(canvas), isWhole: canvas.Space == CanvasSpace.Screen);
        Picture = hash.ToHashCode();
    }

    void Visit(SceneObject one, UICanvas seen, float opacity, bool isWhole)
    {
        if (!one.Active) return;
        if (one.Transform is RectTransform rect)
        {
            if (rect.Canvas is { IsDrawnAlone: true } other && !ReferenceEquals(other, seen)) return;
            opacity *= rect.CanvasGroup?.Alpha ?? 1;
            if (opacity <= 0) return;
            if (rect.Graphic is { Color.Alpha: > 0 } graphic) Note(graphic, opacity, isWhole);
            isWhole &= rect.Mask is null;
        }
        var children = one.Children;
        for (var i = 0; i < children.Count; i++) Visit(children[i], seen, opacity, isWhole);
    }

    void Note(Graphic graphic, float opacity, bool isWhole)
    {
        hash.Add(graphic.Rect.Version);
        hash.Add(opacity);
        hash.Add(graphic.Picture);
        if (isWhole && opacity == 1 && graphic is Image { IsPlain: true } && CoversScreen(graphic.Rect)) HidesWorld = true;
    }

    bool CoversScreen(RectTransform rect)
    {
        const float tolerance = 0.5f;
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetWorldCorners(corners);
        return corners[0].X <= tolerance && corners[0].Y <= tolerance && corners[2].X >= screenSize.X - tolerance && corners[2].Y >= screenSize.Y - tolerance;
    }
}
