using SkiaSharp;

namespace Zentoria.Japanese.Strokes;

/// <summary>Draws what the views of its displayer show, the control points in front.</summary>
public sealed class CharacterCamera : Component
{
    [Authored] CharacterTexture _target = null!;

    GraphicCharacterView strokes = null!;
    GraphicCharacterAnimationView masks = null!;
    CharacterControlPointsView points = null!;

    public CharacterTexture Target => _target;

    protected override void OnCreated()
    {
        strokes = GetInParents<GraphicCharacterView>()!;
        masks = GetInParents<GraphicCharacterAnimationView>()!;
        points = GetInParents<CharacterControlPointsView>()!;
        _target.ShownBy(this);
    }

    internal void Paint(SKCanvas canvas, SKPaint ink)
    {
        for (var i = 0; i < strokes.Paths.Count; i++)
        {
            canvas.Save();
            if (masks.TryClipToWritten(canvas, i)) canvas.DrawPath(strokes.Paths[i], ink);
            canvas.Restore();
        }
        points.Paint(canvas);
    }
}
