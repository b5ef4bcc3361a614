using System.Text;
using System.Text.RegularExpressions;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Furigana;

/// <summary>Reads text that carries its reading, as in 食[た]べ物[もの], and shows readings small above their kanji.</summary>
public static partial class FuriganaUtils
{
    const float letterWidth = .45f, smallestGap = .3f;

    static readonly KanaTools kanaTools = new();

    public static string GetReading(string word, string? furigana) => string.IsNullOrEmpty(furigana) ? word : ExtractReading(furigana);

    /// <summary>A text with katakana is read in katakana throughout.</summary>
    public static string ExtractReading(string wordWithFurigana)
    {
        var isKatakana = wordWithFurigana.AsSpan().ContainsKatakana();
        var reading = new StringBuilder(wordWithFurigana.Length);
        var inBrackets = false;
        foreach (var c in wordWithFurigana)
        {
            if (c == '[') inBrackets = true;
            else if (c == ']') inBrackets = false;
            else if (inBrackets) reading.Append(isKatakana ? kanaTools.ToKatakana(c.ToString()) : c);
            else if (c == '/' || c.IsKana()) reading.Append(c);
        }
        return reading.ToString();
    }

    /// <summary>The text without readings; blanks stay.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(furigana))]
    public static string? ExtractWord(string? furigana) => furigana is null ? null : BracketGroup().Replace(furigana, "");

    public static string HideFurigana(string str) => BracketGroup().Replace(str, "").Replace(" ", "");

    /// <summary>Each run of kana, and each run of kanji with its reading. Kanji without a reading are left out.</summary>
    public static List<(string Text, string Reading)> SplitIntoReadings(string furiganaStr)
    {
        var parts = new List<(string, string)>();
        var (text, reading) = ("", "");
        var (inKana, inBrackets) = (false, false);
        foreach (var c in furiganaStr.Replace(" ", ""))
        {
            if (inBrackets)
            {
                if (c != ']')
                {
                    reading += c;
                    continue;
                }
                parts.Add((text, reading));
                (text, reading, inBrackets) = ("", "", false);
                continue;
            }
            if (inKana && !c.IsKana())
            {
                parts.Add((text, text));
                text = "";
            }
            inKana = c.IsKana();
            if (c == '[')
            {
                inBrackets = true;
            }
            else if (c == '/')
            {
                parts.Add(("/", "/"));
                text = "";
            }
            else
            {
                text += c;
            }
        }
        if (inKana) parts.Add((text, text));
        return parts;
    }

    public static string FormatAllFurigana(string str, bool show)
    {
        if (!show) return HideFurigana(str);
        var result = str;
        var lastIndex = 0;
        foreach (Match group in BracketGroup().Matches(str))
        {
            result = FormatFurigana(result, group.Value, GetNKanjiBetween(lastIndex, group.Index, str));
            lastIndex = group.Index;
        }
        return result;
    }

    /// <summary>Puts the reading above its kanji: back over them, up, small, and on to where they end.</summary>
    public static string FormatFurigana(string str, string furiganaMatch, int nKanji)
    {
        var index = str.IndexOf(furiganaMatch, StringComparison.Ordinal);
        if (index < 0) return str;
        var reading = furiganaMatch.Replace("[", "").Replace("]", "").Replace(" ", "");
        var before = -GetBeforeSpace(furiganaMatch.Length - 2, nKanji);
        var rendered = reading.Size(letterWidth).VOffset(1)
            .Space(MathF.Round(before, 2), before: true)
            .Space(MathF.Round(GetAfterSpace(before, nKanji), 2), before: false);
        return string.Concat(str.AsSpan(0, index), rendered, str.AsSpan(index + furiganaMatch.Length));
    }

    public static int GetNKanjiBetween(int lastIndex, int matchIndex, string originalString)
    {
        var first = matchIndex;
        while (first > lastIndex && !EndsKanji(originalString[first - 1])) first--;
        return matchIndex - first;
    }

    /// <summary>Takes readings out again that <see cref="FormatAllFurigana"/> put in.</summary>
    public static string HideFormattedFurigana(string str) => RenderedReading().Replace(str, "");

    /// <summary>Keeps what follows a reading apart from it.</summary>
    public static string SpaceOutFormattedFurigana(string str) =>
        RenderedReading().Replace(str, x => x.Index + x.Length < str.Length && str[x.Index + x.Length] != '<' ? x.Value + "<space=0.5em>" : x.Value);

    /// <summary>How far a reading of so many characters is pulled back, in widths of a kanji.</summary>
    public static float GetBeforeSpace(int furiganaLength, int nKanji) => (nKanji == 2 ? 1.2f : 0.73f) + (furiganaLength - 1) * 0.24f;

    public static float GetAfterSpace(float beforeSpace, int nKanji) => nKanji + beforeSpace;

    /// <summary>Two words need it between them so that nobody takes their readings for one, in widths of a kanji.</summary>
    public static float GetGap(string before, string after, bool isOneWord = false)
    {
        if (LastReading().Match(before) is not { Success: true } last || FirstReading().Match(after) is not { Success: true } first) return 0;
        var (letters, nextLetters, nextKanji) = (last.Groups[2].Length, first.Groups[2].Length, first.Groups[1].Length);
        var room = GetBeforeSpace(letters, last.Groups[1].Length) - letterWidth * letters + nextKanji - GetBeforeSpace(nextLetters, nextKanji);
        return MathF.Round(MathF.Max(0, (isOneWord ? 0 : smallestGap) - room), 2);
    }

    public static bool HasReading(string formatted) => RenderedReading().IsMatch(formatted);

    /// <summary>A conjugated form with the furigana that its dictionary form gives it.</summary>
    public static JapaneseWord GetJapaneseWord(string word, string? baseFurigana, string infinitive, bool isFuriganaException)
    {
        if (isFuriganaException)
        {
            return baseFurigana is not null && HideFurigana(baseFurigana) == word
                ? new JapaneseWord(word, baseFurigana, null)
                : new JapaneseWord(HideFurigana(word), word, null);
        }
        if (string.IsNullOrEmpty(baseFurigana) || baseFurigana == infinitive) return new JapaneseWord(word, word, null);
        var stem = baseFurigana[..(baseFurigana.LastIndexOf(']') + 1)];
        return new JapaneseWord(word, stem == "" ? word : word.Replace(HideFurigana(stem), stem), null);
    }

    static bool EndsKanji(char c) => c.IsKana() || c is '/' or '[' or ']' || c.IsNotJapaneseCharacter() || c.ToString().IsJapanesePunctuation();

    static bool ContainsKatakana(this ReadOnlySpan<char> text)
    {
        foreach (var c in text)
            if (c.IsKatakana()) return true;
        return false;
    }

    [GeneratedRegex(@"\[[^\]]*\]")]
    private static partial Regex BracketGroup();

    [GeneratedRegex("<space=[^>]+><voffset=.*?<space=[^>]+>")]
    private static partial Regex RenderedReading();

    [GeneratedRegex(@"([\u3400-\u9fff々]+)\[([^\]]+)\]$")]
    private static partial Regex LastReading();

    [GeneratedRegex(@"^([\u3400-\u9fff々]+)\[([^\]]+)\]")]
    private static partial Regex FirstReading();
}
