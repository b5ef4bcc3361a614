using SkiaSharp;

namespace Zentoria.Engine.Text;

/// <summary>Pictures that stand in a line of text.</summary>
public interface ITextSprites
{
    /// <summary>How a picture stands in a text; none when no picture has the name.</summary>
    TextSprite? Find(string name);

    /// <param name="bounds">Where the picture belongs, y downwards as everything on the canvas.</param>
    /// <param name="color">The tint; for pictures with colours of their own only its alpha counts.</param>
    void Draw(SKCanvas canvas, string name, SKRect bounds, SKColor color);
}

/// <param name="Aspect">Width through height.</param>
/// <param name="TakesTextColor">White pictures take the colour of the text around them when the tag names none.</param>
public readonly record struct TextSprite(float Aspect, bool TakesTextColor);
