using SkiaSharp;

namespace Zentoria.Engine.Text;

public enum HorizontalAlignment { Left, Center, Right, Justified, Flush }

public enum VerticalAlignment { Top, Middle, Bottom }

/// <summary>What happens to text that is higher than its box.</summary>
public enum TextOverflow { Overflow, Page, Ellipsis }

[Flags]
public enum FontStyles { Normal = 0, Bold = 1, Italic = 2, Underline = 4, Strikethrough = 8 }

/// <summary>How a text looks before its markup changes anything. Lengths without a unit are those of the canvas.</summary>
public sealed record TextStyle
{
    public required FontFamily Font { get; init; }

    public float Size { get; init; } = 28;

    public int Weight { get; init; } = 500;

    public FontStyles Styles { get; init; }

    public SKColor Color { get; init; } = new(0x2B, 0x2A, 0x33);

    /// <summary>Line to line, in em.</summary>
    public float LineHeight { get; init; } = 1.4f;

    /// <summary>Free above every line, in em, so that lines stay in place when readings come and go; .6 holds a reading.</summary>
    public float RoomAbove { get; init; }

    public HorizontalAlignment Alignment { get; init; }

    public VerticalAlignment VerticalAlignment { get; init; }

    public TextOverflow Overflow { get; init; }

    public bool Wrap { get; init; } = true;

    /// <summary>Off, every character is drawn as it stands: typed text, input fields.</summary>
    public bool Markup { get; init; } = true;

    /// <summary>The size is the greatest of this range with which the text fits its box.</summary>
    public SizeRange? AutoSize { get; init; }

    public ReadingStyle Reading { get; init; } = new();

    public TextStyleSheet? Sheet { get; init; }

    public ITextSprites? Sprites { get; init; }

    /// <summary>Whether a text in the other style has its characters at the same places.</summary>
    internal bool HasShapeOf(TextStyle other) =>
        this with { Color = other.Color, Reading = Reading with { Color = other.Reading.Color } } == other;
}

public readonly record struct SizeRange(float Min, float Max);

/// <summary>How readings above kanji look, whatever size the markup gives them: parts of the size of their word.</summary>
public sealed record ReadingStyle
{
    public float Size { get; init; } = .5f;

    /// <summary>No reading is smaller, except over words that are.</summary>
    public float MinSize { get; init; } = 16;

    public float Offset { get; init; } = .98f;

    public int Weight { get; init; } = 500;

    /// <summary>Over words in the text's own colour and over marked ones; others share theirs with their reading.</summary>
    public SKColor? Color { get; init; }

    /// <summary>How far a reading may reach over its word, both sides together, before it pushes the neighbours apart.</summary>
    public float Overhang { get; init; } = .3f;
}
