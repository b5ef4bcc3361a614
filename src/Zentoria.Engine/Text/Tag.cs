/*
 * Takes the inside of one markup tag apart without copying it: name, value and attributes are
 * spans over the caller's text. The constructor cuts at the first space or equals sign, and Has
 * and TryGet walk the stored remainder anew on each call. The static methods turn such spans into
 * numbers, lengths and colours, and their result tells whether the text could be read.
 */
using System.Globalization;
using SkiaSharp;

namespace Zentoria.Engine.Text;

/// <summary>What stands between <c>&lt;</c> and <c>&gt;</c>: a name, perhaps a value, perhaps attributes.</summary>
readonly ref struct Tag
{
    public Tag(ReadOnlySpan<char> inside)
    {
        IsClosing = inside is ['/', ..];
        if (IsClosing) inside = inside[1..];
        var end = inside.IndexOfAny(' ', '=');
        Name = end < 0 ? inside : inside[..end];
        if (end < 0) return;
        // A space first means that the name has no value of its own: in "a b=1" the value belongs
        // to the attribute b.
        if (inside[end] == ' ')
        {
            Attributes = inside[(end + 1)..];
            return;
        }
        WholeValue = inside[(end + 1)..].Trim('"');
        Value = TakeValue(inside[(end + 1)..], out var rest);
        Attributes = rest;
    }

    public bool IsClosing { get; }
    public ReadOnlySpan<char> Name { get; }

    /// <summary>Up to the next space, or between quotes.</summary>
    public ReadOnlySpan<char> Value { get; }

    /// <summary>All behind the equals sign: names may hold spaces without quotes.</summary>
    public ReadOnlySpan<char> WholeValue { get; }

    ReadOnlySpan<char> Attributes { get; }

    public bool Has(ReadOnlySpan<char> flag)
    {
        foreach (var range in Attributes.Split(' '))
            if (Attributes[range].SequenceEqual(flag)) return true;
        return false;
    }

    /// <summary>
    /// Takes whole values out on its way, so an equals sign inside quotes is not mistaken for an
    /// attribute: in x y="a=b" z=3 the flag x and the value a=b are passed over before z gives 3.
    /// </summary>
    public bool TryGet(ReadOnlySpan<char> attribute, out ReadOnlySpan<char> value)
    {
        for (var rest = Attributes; rest.IndexOfAny(' ', '=') is var end and >= 0;)
        {
            var name = rest[..end];
            var hasValue = rest[end] == '=';
            rest = rest[(end + 1)..];
            if (!hasValue) continue;
            value = TakeValue(rest, out rest);
            if (name.SequenceEqual(attribute)) return true;
        }
        value = default;
        return false;
    }

    static ReadOnlySpan<char> TakeValue(ReadOnlySpan<char> text, out ReadOnlySpan<char> rest)
    {
        var quoted = text is ['"', ..];
        if (quoted) text = text[1..];
        var end = text.IndexOf(quoted ? '"' : ' ');
        // An unclosed quote takes all that is left. Trimming lets the next attribute's name begin
        // at once.
        rest = end < 0 ? default : text[(end + 1)..].TrimStart();
        return end < 0 ? text : text[..end];
    }

    /// <summary>
    /// A number too large for a float is parsed as infinity, which the second test turns away along
    /// with NaN.
    /// </summary>
    public static bool TryNumber(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);

    /// <summary>12, 12px, 1.5em, 80%: the last two are parts of the size around the tag.</summary>
    public static bool TryLength(ReadOnlySpan<char> text, Length around, out Length length)
    {
        // Factor 0 marks a fixed length. Inside a size of (20, 0), 1.5em gives (30, 0) and 80%
        // gives (16, 0).
        var (digits, factor) = text switch
        {
            [.. var n, 'e', 'm'] => (n.Length, 1f),
            [.. var n, '%'] => (n.Length, .01f),
            [.. var n, 'p', 'x'] => (n.Length, 0f),
            _ => (text.Length, 0f),
        };
        var valid = TryNumber(text[..digits], out var number);
        length = factor == 0 ? new Length(number, 0) : around.Times(number * factor);
        return valid;
    }

    public static bool TryColor(ReadOnlySpan<char> text, out SKColor color)
    {
        if (text is ['#', ..]) return TryHex(text[1..], out color);
        // Names are matched letter for letter, so "Red" is unknown.
        SKColor? named = text switch
        {
            "black" => SKColors.Black,
            "white" => SKColors.White,
            "grey" or "gray" => SKColors.Gray,
            "red" => SKColors.Red,
            "green" => SKColors.Green,
            "blue" => SKColors.Blue,
            "yellow" => SKColors.Yellow,
            "orange" => SKColors.Orange,
            "purple" => SKColors.Purple,
            "pink" => SKColors.Pink,
            "brown" => SKColors.Brown,
            "cyan" => SKColors.Cyan,
            _ => null,
        };
        color = named ?? default;
        return named is not null;
    }

    static bool TryHex(ReadOnlySpan<char> digits, out SKColor color)
    {
        color = default;
        if (digits.Length is not (6 or 8)) return false;
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        // Six digits gain a full alpha in the lowest byte, so both forms are read alike: FF8000
        // becomes FF8000FF, that is 255, 128, 0 and 255.
        if (digits.Length == 6) value = value << 8 | 0xFF;
        color = new SKColor((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }
}
