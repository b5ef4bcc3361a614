using SkiaSharp;

namespace Zentoria.Japanese.Strokes;

/// <summary>Names the picture of one displayer, so that images of the interface can show it.</summary>
public sealed class CharacterTexture : DataAsset
{
    CharacterCamera? camera;

    internal void ShownBy(CharacterCamera source) => camera = source;

    /// <summary>Draws the character into a square with sides of that length.</summary>
    public void Paint(SKCanvas canvas, float side, SKPaint ink)
    {
        if (camera == null) return;
        canvas.Save();
        canvas.Scale(side / CharacterStrokes.Size);
        camera.Paint(canvas, ink);
        canvas.Restore();
    }
}
