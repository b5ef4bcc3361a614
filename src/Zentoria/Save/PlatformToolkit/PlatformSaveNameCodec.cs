using System.Globalization;
using System.Text;
using Zentoria.Save.Holders;

namespace Zentoria.Save.PlatformToolkit;

/// <summary>
/// Names of save files in the few characters that platforms allow: "-" begins whatever is not a small letter or digit. The usual
/// ending goes without saying; a name without it ends in "-4".
/// </summary>
public static class PlatformSaveNameCodec
{
    const string usualEnding = JsonBasedSaveData<object>.Extension;
    const string noUsualEnding = "-4";
    const string signs = "./_-";
    const char anyCode = '9';
    const int codeLength = 4;

    public static string Encode(string name)
    {
        var isUsual = name.EndsWith(usualEnding, StringComparison.Ordinal);
        var encoded = new StringBuilder();
        foreach (var character in isUsual ? name.AsSpan(0, name.Length - usualEnding.Length) : name)
        {
            if (IsPlain(character)) encoded.Append(character);
            else if (char.IsAsciiLetterUpper(character)) encoded.Append('-').Append(char.ToLowerInvariant(character));
            else if (signs.IndexOf(character) is >= 0 and var sign) encoded.Append('-').Append(sign);
            else encoded.Append('-').Append(anyCode).Append(((int)character).ToString("x4", CultureInfo.InvariantCulture));
        }
        return isUsual ? encoded.ToString() : encoded + noUsualEnding;
    }

    /// <summary>False for a name that is none of the game's.</summary>
    public static bool TryDecode(string? encodedName, out string? name)
    {
        name = null;
        if (string.IsNullOrEmpty(encodedName)) return false;
        var isUsual = !encodedName.EndsWith(noUsualEnding, StringComparison.Ordinal);
        var body = isUsual ? encodedName : encodedName[..^noUsualEnding.Length];
        var decoded = new StringBuilder();
        for (var i = 0; i < body.Length; i++)
        {
            if (IsPlain(body[i]))
            {
                decoded.Append(body[i]);
                continue;
            }
            if (body[i] != '-' || ++i == body.Length) return false;
            if (char.IsAsciiLetterLower(body[i])) decoded.Append(char.ToUpperInvariant(body[i]));
            else if (body[i] is >= '0' and <= '3') decoded.Append(signs[body[i] - '0']);
            else if (body[i] == anyCode && i + codeLength < body.Length && IsLowerHex(body, i + 1, codeLength))
            {
                decoded.Append((char)int.Parse(body.AsSpan(i + 1, codeLength), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture));
                i += codeLength;
            }
            else return false;
        }
        name = isUsual ? decoded + usualEnding : decoded.ToString();
        return true;
    }

    static bool IsPlain(char character) => char.IsAsciiLetterLower(character) || char.IsAsciiDigit(character);

    static bool IsLowerHex(string text, int start, int count) => text.AsSpan(start, count).IndexOfAnyExcept("0123456789abcdef") < 0;
}
