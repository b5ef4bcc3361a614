using SkiaSharp;

namespace Zentoria.Engine.Content.Art;

/// <summary>A drawing read from an SVG file. Drawing it leaves it unchanged, so several threads may share one.</summary>
public sealed class SvgPicture
{
    readonly SvgNode root;
    readonly SKRect view;

    internal SvgPicture(SKRect view, SvgNode root) => (this.view, this.root) = (view, root);

    /// <summary>Width and height in the units of the drawing.</summary>
    public SKSize Size => view.Size;

    /// <summary>Whether something is written on it.</summary>
    public bool HasLetters { get; init; }

    /// <summary>Whether there is no other colour in it.</summary>
    public bool IsWhite { get; init; }

    /// <summary>Reads a file; a fault is an <see cref="InvalidDataException"/> that names file and line.</summary>
    public static SvgPicture Load(string file, TypefaceSource? typefaces = null)
    {
        using var stream = File.OpenRead(file);
        return Read(stream, file, typefaces);
    }

    public static SvgPicture Read(Stream stream, string name, TypefaceSource? typefaces = null) =>
        new SvgReader(name, typefaces ?? SKTypeface.FromFamilyName).Read(stream);

    /// <summary>Draws with the top left corner at the canvas' origin; the tint multiplies every colour, its alpha fades the whole.</summary>
    public void Draw(SKCanvas canvas, SKColor? tint = null)
    {
        var colour = tint ?? SKColors.White;
        using var pen = new SvgPen(colour.WithAlpha(255));
        var before = colour.Alpha == 255 ? canvas.Save() : canvas.SaveLayer(pen.Layer(colour.Alpha / 255f));
        canvas.Translate(-view.Left, -view.Top);
        canvas.ClipRect(view);
        root.Draw(canvas, pen);
        canvas.RestoreToCount(before);
    }
}

/// <summary>Finds the typeface for the letters of a drawing.</summary>
public delegate SKTypeface? TypefaceSource(string family, SKFontStyle style);
