using SkiaSharp;
using Zentoria.Engine.Content;

namespace Zentoria.Engine.Text;

/// <summary>
/// A font in its weights. Signs it lacks come from its fallbacks, in their order, then from the device's own fonts.
/// </summary>
public sealed class FontFamily
{
    /// <summary>Between the thousands of French numbers. Few fonts have it.</summary>
    const int narrowSpace = 0x202F;

    readonly (int Weight, Lazy<SKTypeface?> Typeface)[] weights;
    readonly Dictionary<(int Weight, bool Thickened), FontFace> faces = [];
    readonly Dictionary<(int Rune, int Weight), Glyph> glyphs = [];
    readonly Dictionary<(string Family, int Weight), FontFace> deviceFaces = [];
    readonly List<FontFamily> fallbacks = [];

    public FontFamily(string name, params IEnumerable<(int Weight, string Path)> files)
    {
        Name = name;
        weights = [.. files.Select(f => (f.Weight, new Lazy<SKTypeface?>(() => FilesRead.Get(f.Path, static x => SKTypeface.FromFile(x)))))];
    }

    /// <summary>A family of one weight; heavier text is thickened.</summary>
    public static FontFamily FromFile(string path)
    {
        using var typeface = SKTypeface.FromFile(path)
            ?? throw new InvalidDataException($"{path} is no font that can be read. Name a TrueType or OpenType file.");
        return new FontFamily(typeface.FamilyName, (typeface.FontWeight, path));
    }

    public string Name { get; }

    public IReadOnlyList<FontFamily> Fallbacks => fallbacks;

    /// <summary>Grows with every fallback, so that texts know when to be laid out again.</summary>
    internal int Version { get; private set; }

    public void AddFallback(FontFamily family)
    {
        fallbacks.Add(family);
        glyphs.Clear();
        Version++;
    }

    /// <summary>The typeface whose weight comes nearest, or null when its files are missing.</summary>
    public SKTypeface? Typeface(int weight) => weights.Length == 0 ? null : weights.MinBy(w => Math.Abs(w.Weight - weight)).Typeface.Value;

    /// <summary>Whether it, its fallbacks or the device know a sign.</summary>
    public bool CanWrite(int rune) => Find(rune, 400).Id != 0;

    internal Glyph Find(int rune, int weight)
    {
        if (glyphs.TryGetValue((rune, weight), out var known)) return known;
        return glyphs[(rune, weight)] = FindOwn(rune, weight) ?? FindInFallbacks(rune, weight)
            ?? (rune == narrowSpace ? Find(' ', weight) : FindOnDevice(rune, weight));
    }

    Glyph? FindInFallbacks(int rune, int weight)
    {
        foreach (var family in fallbacks)
            if (family.FindOwn(rune, weight) is { } glyph) return glyph;
        return null;
    }

    Glyph? FindOwn(int rune, int weight) => Face(weight)?.Find(rune);

    FontFace? Face(int weight)
    {
        if (weights.Length == 0) return null;
        var (nearest, typeface) = weights.MinBy(w => Math.Abs(w.Weight - weight));
        if (typeface.Value is not { } found) return null;
        var key = (nearest, weight - nearest >= 200);
        if (!faces.TryGetValue(key, out var face)) faces[key] = face = new FontFace(found, key.Item2);
        return face;
    }

    Glyph FindOnDevice(int rune, int weight)
    {
        using var style = new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        var typeface = SKFontManager.Default.MatchCharacter(null, style, ["ja"], rune) ?? FontFiles.Find(rune);
        if (typeface is null) return (Face(weight) ?? new FontFace(SKTypeface.Default, false)).Missing(rune);
        var key = (typeface.FamilyName, weight);
        if (!deviceFaces.TryGetValue(key, out var face))
            deviceFaces[key] = face = new FontFace(typeface, weight - typeface.FontWeight >= 200);
        return face.Find(rune) ?? face.Missing(rune);
    }
}
