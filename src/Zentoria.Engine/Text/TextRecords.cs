using System.Numerics;

namespace Zentoria.Engine.Text;

// Places are those of the text's box: x to the right and y upwards from its top left corner.

/// <summary>A character of a laid out text. Spaces, line breaks and sprites are characters too.</summary>
public record struct TextCharacter
{
    public char Character;

    /// <summary>Drawn now: no space, on the shown page and within the visible-character limit.</summary>
    public bool IsVisible;

    /// <summary>The first of its four vertices in <see cref="TextMesh"/>.</summary>
    public int VertexIndex;

    /// <summary>The first of the twelve vertices of the line below it; 0 without one.</summary>
    public int UnderlineVertexIndex;

    public float PointSize;

    /// <summary>Its place in the markup.</summary>
    public int SourceIndex;

    public int Line;

    /// <summary>Where the pen stood on the base line.</summary>
    public Vector2 Origin;

    public float Advance;

    /// <summary>Whether anything of it can be seen when it is shown.</summary>
    public bool HasInk;

    internal int Piece;

    public readonly float Top => Origin.Y + EmBox.Ascent * PointSize;

    public readonly float Bottom => Origin.Y - EmBox.Descent * PointSize;
}

public readonly record struct TextLine(int FirstCharacter, int CharacterCount, int Page, float Left, float Width, float Top, float Baseline, float Bottom);

public readonly record struct TextWord(int FirstCharacter, int CharacterCount);

public readonly record struct TextPage(int FirstCharacter, int LastCharacter);

/// <summary>The part of a text that a link covers; the default value means that there is none.</summary>
public readonly record struct TextLink(string? Id, string? Text, int FirstCharacter, int CharacterCount)
{
    public bool IsEmpty => Id is null;
}

/// <summary>How far the square of a Japanese character reaches above and below the base line, in em.</summary>
static class EmBox
{
    public const float Ascent = .88f, Descent = .12f;
}
