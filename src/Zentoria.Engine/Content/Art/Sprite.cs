using SkiaSharp;

namespace Zentoria.Engine.Content.Art;

/// <summary>A picture as content and models name it: by its path below <c>content/art</c>, without extension.</summary>
public sealed record Sprite(string Path)
{
    const string icons = "ui/icons/";

    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>Units of a drawing to one unit of the world.</summary>
    public const float PixelsPerUnit = 64;

    /// <summary>Whether it is one of the white icons, which take any colour. All other pictures keep their own.</summary>
    public bool TakesColor => Path.StartsWith(icons, StringComparison.Ordinal) && ArtLibrary.Instance.Picture(Path).IsWhite;

    /// <summary>Width and height of the drawing, in its own units.</summary>
    public SKSize Size => ArtLibrary.Instance.Picture(Path).Size;

    /// <summary>The point that stands on the place of its object, from the lower left corner: the middle of the lower edge.</summary>
    public SKPoint Pivot => new(Size.Width / 2, 0);

    public static Sprite Parse(string path) => new(path);
}
