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

    /// <summary>The surface that hides most of what is drawn before it, such as the sheet of a screen.</summary>
    public (Image Image, UICanvas Canvas)? Cover { get; private set; }

    float paintedArea, mostHidden;

    public void Run(List<UICanvas> canvases, Vector2 size)
    {
        (hash, screenSize, HidesWorld, Cover, paintedArea, mostHidden) = (new HashCode(), size, false, null, 0, 0);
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
            if (rect.Graphic is { Color.Alpha: > 0 } graphic) Note(graphic, seen, opacity, isWhole);
            isWhole &= rect.Mask is null;
        }
        var children = one.Children;
        for (var i = 0; i < children.Count; i++) Visit(children[i], seen, opacity, isWhole);
    }

    void Note(Graphic graphic, UICanvas canvas, float opacity, bool isWhole)
    {
        hash.Add(graphic.Rect.Version);
        hash.Add(opacity);
        hash.Add(graphic.Picture);
        if (!isWhole || graphic is not Image image) return;
        var area = image.Rect.Width * image.Rect.Height;
        if (opacity == 1 && image.HidesWithin is not null)
        {
            if (image.IsPlain && CoversScreen(image.Rect)) HidesWorld = true;
            if (area * paintedArea > mostHidden) (Cover, mostHidden) = ((image, canvas), area * paintedArea);
        }
        paintedArea += area;
    }

    bool CoversScreen(RectTransform rect)
    {
        const float tolerance = 0.5f;
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetWorldCorners(corners);
        return corners[0].X <= tolerance && corners[0].Y <= tolerance && corners[2].X >= screenSize.X - tolerance && corners[2].Y >= screenSize.Y - tolerance;
    }
}
