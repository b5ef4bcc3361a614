using SkiaSharp;

namespace Zentoria.Engine.Text;

/// <summary>One typeface, measured once for all sizes.</summary>
sealed class FontFace(SKTypeface typeface, bool thickened)
{
    const float slant = -.21f;
    const int mostFonts = 256;
    const int firstWide = 0x2E80;

    readonly Dictionary<(float Size, bool Slanted), SKFont> fonts = [];

    public Glyph? Find(int rune) => typeface.GetGlyph(rune) is var id and not 0 ? Measure(id) : null;

    /// <summary>An empty box. Where there is no font at all, the sign still takes about its place.</summary>
    public Glyph Missing(int rune) => Measure(0) is { Advance: > 0 } box ? box : new Glyph(this, 0, rune < firstWide ? .45f : 1);

    /// <summary>Without hinting and with linear metrics a text is laid out alike at every scale.</summary>
    public SKFont At(float size, bool slanted)
    {
        if (fonts.TryGetValue((size, slanted), out var font)) return font;
        if (fonts.Count >= mostFonts) fonts.Clear();
        return fonts[(size, slanted)] = new SKFont(typeface, size, 1, slanted ? slant : 0)
        {
            Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None, BaselineSnap = false, Embolden = thickened,
        };
    }

    Glyph Measure(ushort id)
    {
        const float size = 1000;
        Span<float> width = stackalloc float[1];
        At(size, false).GetGlyphWidths([id], width, [], null);
        return new Glyph(this, id, width[0] / size);
    }
}

/// <summary>A sign of a typeface; its advance is in em.</summary>
readonly record struct Glyph(FontFace Face, ushort Id, float Advance);
