using System.Globalization;
using System.Numerics;
using System.Reflection;
using SkiaSharp;

namespace Zentoria.Engine.Content;

/// <summary>Turns the text of an attribute into a plain value. Classes join in with a static <c>Parse(string)</c>.</summary>
static class TextValues
{
    /// <summary>False when values of this type are not written as text; throws <see cref="FormatException"/> for a wrong text.</summary>
    public static bool TryRead(Type type, string text, out object? value)
    {
        value = null;
        if (type == typeof(string)) value = text;
        else if (type == typeof(bool)) value = bool.Parse(text);
        else if (type == typeof(char)) value = char.Parse(text);
        else if (type.IsEnum) value = ReadEnum(type, text);
        else if (type == typeof(SKColor)) value = ReadColor(text);
        else if (type == typeof(SKColorF)) value = (SKColorF)ReadColor(text);
        else if (type == typeof(Vector2)) value = Numbers(text, 2) is [var x, var y] ? new Vector2(x, y) : null;
        else if (type == typeof(Vector3)) value = Numbers(text, 3) is [var a, var b, var c] ? new Vector3(a, b, c) : null;
        else if (type == typeof(Vector4)) value = Numbers(text, 4) is [var k, var l, var m, var n] ? new Vector4(k, l, m, n) : null;
        else if (type == typeof(float)) value = AuthoredNumber.Read<float>(text);
        else if (type == typeof(double)) value = AuthoredNumber.Read<double>(text);
        else if (type.IsPrimitive) value = Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        else if (type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]) is { } parse) value = parse.Invoke(null, [text]);
        else return false;
        return true;
    }

    static object ReadEnum(Type type, string text) =>
        Enum.TryParse(type, text.Replace(' ', ','), out var value)
            ? value!
            : throw new FormatException(Unknown(type, text));

    static string Unknown(Type type, string text)
    {
        var names = Enum.GetNames(type);
        var wrong = text.Split(' ').First(x => !Array.Exists(names, name => name.Equals(x, StringComparison.Ordinal)));
        var near = ContentException.Suggest(wrong, names);
        return $"{type.Name} has no '{wrong}'.{(near == "" ? $" There is {string.Join(", ", names)}." : near)}";
    }

    static SKColor ReadColor(string text)
    {
        if (text is ['#', ..] && text.Length is 7 or 9 && uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
            return text.Length == 7 ? new SKColor(0xFF000000 | bits) : new SKColor((bits << 24) | (bits >> 8));
        throw new FormatException($"'{text}' is no colour; write #RRGGBB or #RRGGBBAA.");
    }

    static float[] Numbers(string text, int count)
    {
        var parts = text.Split(',');
        if (parts.Length != count) throw new FormatException($"'{text}' must be {count} numbers with ',' between them.");
        return Array.ConvertAll(parts, AuthoredNumber.Read<float>);
    }
}
