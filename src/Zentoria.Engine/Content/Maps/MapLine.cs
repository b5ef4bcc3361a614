using System.Globalization;
using SkiaSharp;

namespace Zentoria.Engine.Content.Maps;

/// <summary>The words of one line, taken from left to right.</summary>
sealed class MapLine(string file, int number, string text)
{
    readonly string[] words = text.Split([" ", "\t", ", "], StringSplitOptions.RemoveEmptyEntries);
    int next;

    public string Text => text;
    public bool AtEnd => next == words.Length;
    public string Peek(int ahead = 0) => next + ahead < words.Length ? words[next + ahead] : "";

    public string Word(string what) => AtEnd ? throw Fault($"{what} is missing at the end") : words[next++];

    public bool Take(string word)
    {
        if (Peek() != word) return false;
        next++;
        return true;
    }

    public bool AtNumber => TryNumber(Peek(), out _);

    public float Number(string what)
    {
        var word = Word(what);
        return TryNumber(word, out var value) ? value : throw Fault($"{what} should be a number, not '{word}'");
    }

    public SKColor Colour()
    {
        var word = Word("a colour");
        return word.StartsWith('#') && SKColor.TryParse(word, out var colour) ? colour : throw Fault($"'{word}' is no colour; write #RRGGBB");
    }

    /// <summary>"3 x 2".</summary>
    public (float Wide, float High) Extent()
    {
        var wide = Number("the width");
        return Take("x") ? (wide, Number("the height")) : throw Fault("a size is WIDTH x HEIGHT");
    }

    public bool TakeLimit(ref MapLimits limits)
    {
        if (Take("from"))
            limits = limits with { From = Word("the objective after 'from'") };
        else if (Take("until"))
        {
            var end = Word("the objective after 'until'");
            limits = limits with { Until = limits.Until is { } other ? $"{other} {end}" : end };
        }
        else
            return false;
        return true;
    }

    public bool TakeFacing(ref MapFacing facing)
    {
        if (Peek() is not ("up" or "down" or "left" or "right")) return false;
        facing = Enum.Parse<MapFacing>(words[next++], true);
        return true;
    }

    public ContentException Fault(string what) => new($"{file}({number})", what);

    static bool TryNumber(string word, out float value) =>
        float.TryParse(word, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out value);
}
