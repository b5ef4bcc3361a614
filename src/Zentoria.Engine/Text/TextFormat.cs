using SkiaSharp;

namespace Zentoria.Engine.Text;

/// <summary>A length of the canvas plus a part of the text's own size.</summary>
readonly record struct Length(float Fixed, float Em)
{
    public float At(float size) => Fixed + Em * size;

    public Length Times(float factor) => new(Fixed * factor, Em * factor);
}

/// <summary>A line below words. Without a colour it has that of its words; without a width it grows with them.</summary>
/// <param name="Number">Not 0; tells neighbours apart.</param>
readonly record struct LineLook(int Number, SKColor? Color, float? Width, bool Dots)
{
    /// <summary>Below the base line, in em.</summary>
    public const float Gap = .26f;

    public float WidthAt(float size) => Width ?? .07f * size;
}

/// <summary>A rounded box behind words, and the room it takes at both sides.</summary>
/// <param name="Number">Not 0; tells neighbours apart.</param>
readonly record struct MarkLook(int Number, SKColor Color, float Room);

/// <summary>What the open tags make of the text's style.</summary>
record struct TextFormat()
{
    public Length Size = new(0, 1);
    public Length Rise;
    public Length Spacing;
    public int Weight;
    public bool Bold;
    public bool Italic;
    public bool Strikethrough;
    public LineLook Line;
    public MarkLook Mark;
    public SKColor? Color;
    public byte Alpha = 255;
    public int Unbroken;
    public int Link = -1;
    public HorizontalAlignment? Alignment;
}
