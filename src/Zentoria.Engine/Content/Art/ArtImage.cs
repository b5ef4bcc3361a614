using SkiaSharp;

namespace Zentoria.Engine.Content.Art;

/// <summary>
/// A drawing made into pixels. Its see-through margins are cut off: <see cref="Offset"/> leads from the
/// top left corner of the whole drawing to the image, <see cref="Size"/> is the whole drawing in pixels.
/// </summary>
public sealed record ArtImage(SKImage Image, SKPointI Offset, SKSize Size)
{
    /// <summary>Width and height of the image itself.</summary>
    public SKSizeI Extent { get; } = Image.Info.Size;

    public long Bytes => (long)Extent.Width * Extent.Height * 4;

    /// <summary>Draws it unscaled, with the drawing's top left corner at a whole pixel.</summary>
    public void Draw(SKCanvas canvas, int x, int y, SKPaint? paint = null) =>
        canvas.DrawImage(Image, x + Offset.X, y + Offset.Y, paint);
}
