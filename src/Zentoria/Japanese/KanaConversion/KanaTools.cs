using System.Text;

namespace Zentoria.Japanese.KanaConversion;

/// <summary>Turns romaji into kana while the player types, kana into romaji, and one kana script into the other.</summary>
public sealed class KanaTools(bool imeMode = false, bool useObsoleteKana = false)
{
    const int scriptDistance = 'ァ' - 'ぁ';
    const int longestChunk = 3;
    const char longVowel = 'ー';
    const string syllabicN = "nn";

    static readonly Dictionary<string, string>.AlternateLookup<ReadOnlySpan<char>> kanaOf = Lookup(KanaConversion.RomajiToKana.Table);
    static readonly Dictionary<string, string>.AlternateLookup<ReadOnlySpan<char>> romajiOf = Lookup(KanaToRomaji.Table);

    readonly bool imeMode = imeMode;
    readonly bool useObsoleteKana = useObsoleteKana;

    public string RomajiToHiragana(string romaji) => RomajiToKana(romaji, true);

    public string OnTheFlyToKana(string input, bool hiragana, bool katakana)
    {
        var kana = RomajiToKana(input, true);
        return katakana ? HiraganaToKatakana(kana) : kana;
    }

    /// <summary>Unless case is ignored, syllables typed in capitals come out in katakana.</summary>
    public string RomajiToKana(string romaji, bool ignoreCase)
    {
        var output = new StringBuilder(romaji.Length);
        Span<char> lower = stackalloc char[longestChunk + 1];
        for (var cursor = 0; cursor < romaji.Length;)
        {
            var rest = romaji.AsSpan(cursor);
            if (IsDoubledConsonant(rest))
            {
                output.Append(SmallTsu(rest[0], output));
                cursor++;
                continue;
            }
            var (kana, length) = ReadSyllable(rest, lower);
            output.Append(!ignoreCase && char.IsAsciiLetterUpper(rest[0]) ? HiraganaToKatakana(kana) : kana);
            cursor += length;
        }
        return output.ToString();
    }

    public string HiraganaToRomaji(string hira)
    {
        if (IsRomaji(hira)) return hira;
        var output = new StringBuilder(hira.Length * 2);
        var doubling = false;
        for (var cursor = 0; cursor < hira.Length;)
        {
            var rest = hira.AsSpan(cursor);
            if (rest.Length > 1 && TryGetRomaji(rest[..2], out var romaji))
            {
                cursor += 2;
            }
            else if (rest[0] is 'っ' or 'ッ' && rest.Length > 1)
            {
                doubling = true;
                cursor++;
                continue;
            }
            else if (TryGetRomaji(rest[..1], out romaji))
            {
                cursor++;
            }
            else
            {
                output.Append(ToHiragana(rest[0]));
                cursor++;
                continue;
            }
            if (doubling && romaji != "")
            {
                output.Append(romaji[0]);
                doubling = false;
            }
            output.Append(romaji);
        }
        return output.ToString();
    }

    /// <summary>Text that mixes both kana scripts stays as it is.</summary>
    public string ToHiragana(string input)
    {
        if (IsRomaji(input)) return RomajiToKana(input, true);
        return IsKatakana(input) ? KatakanaToHiragana(input) : input;
    }

    public string ToKatakana(string input)
    {
        if (IsHiragana(input)) return HiraganaToKatakana(input);
        return IsRomaji(input) ? HiraganaToKatakana(RomajiToKana(input, true)) : input;
    }

    public bool IsHiragana(string input) => AllTrue(input, IsCharHiragana);

    public bool IsKatakana(string input) => AllTrue(input, IsCharKatakana);

    public bool IsKana(string input) => AllTrue(input, static x => IsCharHiragana(x) || IsCharKatakana(x));

    /// <summary>Without any kana: kanji, digits and marks count as well.</summary>
    public bool IsRomaji(string input) => AllTrue(input, static x => !IsCharHiragana(x) && !IsCharKatakana(x));

    public static string HiraganaToKatakana(string hira) =>
        string.Create(hira.Length, hira, static (to, from) =>
        {
            for (var i = 0; i < to.Length; i++) to[i] = IsCharHiragana(from[i]) ? (char)(from[i] + scriptDistance) : from[i];
        });

    public static string KatakanaToHiragana(string kata) =>
        string.Create(kata.Length, kata, static (to, from) =>
        {
            for (var i = 0; i < to.Length; i++) to[i] = ToHiragana(from[i]);
        });

    public static bool AllTrue(string text, Func<char, bool> predicate)
    {
        foreach (var c in text)
            if (!predicate(c)) return false;
        return true;
    }

    public static bool IsCharHiragana(char c) => IsCharInRange(c, 'ぁ', 'ゖ');

    public static bool IsCharKatakana(char c) => IsCharInRange(c, 'ァ', 'ヺ') || c == longVowel;

    public static bool IsCharVowel(char c, bool includeY) => c is 'a' or 'e' or 'i' or 'o' or 'u' || (includeY && c == 'y');

    public static bool IsCharConsonant(char c, bool includeY) => char.IsAsciiLetterLower(c) && !IsCharVowel(c, true) || (includeY && c == 'y');

    public static bool IsCharInRange(char c, char start, char end) => c >= start && c <= end;

    public static string ConvertPunctuation(string text) => text switch
    {
        "\u3000" => " ",
        "," => "、",
        "." => "。",
        "-" => "ー",
        _ => text
    };

    /// <summary>The longest piece of romaji at the start of the text that makes kana, or its first character.</summary>
    (string Kana, int Length) ReadSyllable(ReadOnlySpan<char> typed, Span<char> buffer)
    {
        for (var length = Math.Min(longestChunk, typed.Length); length > 0; length--)
        {
            var chunk = buffer[..length];
            typed[..length].ToLowerInvariant(chunk);
            if (chunk is "lts" or "xts" && typed.Length > length && typed[length] is 'u' or 'U') return (kanaOf["ltsu"], length + 1);
            if (IsSyllabicN(chunk)) return (kanaOf[syllabicN], this.imeMode && length == 2 ? 2 : 1);
            if (kanaOf.TryGetValue(chunk, out var kana)) return (this.useObsoleteKana ? ToObsolete(chunk, kana) : kana, length);
        }
        return (ConvertPunctuation(typed[0].ToString()), 1);
    }

    /// <summary>Whether the n at the start of the chunk cannot begin a syllable of its own.</summary>
    bool IsSyllabicN(ReadOnlySpan<char> chunk) => chunk switch
    {
        ['n', '\''] => this.imeMode,
        ['n', var second, var third] => IsCharConsonant(second, false) && (IsCharVowel(third, true) || (IsCharConsonant(third, false) && third != 'n')),
        _ => false
    };

    static bool IsDoubledConsonant(ReadOnlySpan<char> typed) =>
        typed.Length > 1 && typed[0] == typed[1] && char.ToLowerInvariant(typed[0]) is var first && first != 'n' && IsCharConsonant(first, true);

    static string SmallTsu(char typed, StringBuilder before)
    {
        var isKatakana = before.Length > 0 ? IsCharKatakana(before[^1]) : char.IsAsciiLetterUpper(typed);
        return isKatakana ? "ッ" : "っ";
    }

    static string ToObsolete(ReadOnlySpan<char> romaji, string kana) => romaji switch
    {
        "wi" => "ゐ",
        "we" => "ゑ",
        _ => kana
    };

    static bool TryGetRomaji(ReadOnlySpan<char> kana, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out string? romaji)
    {
        Span<char> hiragana = stackalloc char[kana.Length];
        var isKatakana = true;
        foreach (var c in kana) isKatakana &= IsCharKatakana(c);
        for (var i = 0; i < kana.Length; i++) hiragana[i] = isKatakana ? ToHiragana(kana[i]) : kana[i];
        return romajiOf.TryGetValue(hiragana, out romaji);
    }

    static char ToHiragana(char c) => c != longVowel && IsCharKatakana(c) ? (char)(c - scriptDistance) : c;

    static Dictionary<string, string>.AlternateLookup<ReadOnlySpan<char>> Lookup(IReadOnlyDictionary<string, string> table) =>
        new Dictionary<string, string>(table).GetAlternateLookup<ReadOnlySpan<char>>();
}
