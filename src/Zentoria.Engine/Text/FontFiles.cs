using SkiaSharp;

namespace Zentoria.Engine.Text;

/// <summary>
/// Finds signs in the device's font files: Linux has no service for it without a library of its own. Files are opened as
/// they are needed, once, and belong to all texts until the program ends.
/// </summary>
static class FontFiles
{
    static readonly Lock opening = new();
    static readonly List<SKTypeface> opened = [];
    // Heavier text can be thickened, but a bold font stays bold.
    static readonly Lazy<Queue<string>> unopened =
        new(static () => new Queue<string>(Fonts.DeviceFiles().OrderByDescending(static x => x.Contains("Regular"))));

    public static SKTypeface? Find(int rune)
    {
        lock (opening)
        {
            if (opened.Find(x => x.ContainsGlyph(rune)) is { } known) return known;
            while (unopened.Value.TryDequeue(out var file))
            {
                if (SKTypeface.FromFile(file) is not { } typeface) continue;
                opened.Add(typeface);
                if (typeface.ContainsGlyph(rune)) return typeface;
            }
            return null;
        }
    }
}
