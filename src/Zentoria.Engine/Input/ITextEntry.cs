using SkiaSharp;

namespace Zentoria.Engine.Input;

/// <summary>
/// Switches the system's input method. While it is on, keys may first compose text (kana, kanji); while it is off,
/// every key gives its own character at once, and none is held back from the game.
/// </summary>
public interface ITextEntry
{
    bool IsActive { get; }

    /// <param name="area">The text field in pixels from the picture's lower left corner: the method's window opens beside it.</param>
    /// <param name="caret">The caret's distance from the field's left edge.</param>
    void Begin(SKRect area, float caret);

    void End();
}

/// <summary>For machines without an input method, and for tests.</summary>
public sealed class PlainTextEntry : ITextEntry
{
    public bool IsActive { get; private set; }

    public SKRect Area { get; private set; }

    public void Begin(SKRect area, float caret)
    {
        IsActive = true;
        Area = area;
    }

    public void End() => IsActive = false;
}
