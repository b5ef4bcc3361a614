using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Tables;

namespace Zentoria.Japanese.Model;

/// <summary>Tells what kind a character is, turns one script into another, and takes words apart.</summary>
public static class JapaneseRelatedExtensions
{
    static readonly KanaTools tools = new();

    public static bool IsHiragana(this char c) => KanaTools.IsCharHiragana(c);

    public static bool IsKatakana(this char c) => KanaTools.IsCharKatakana(c);

    public static bool IsKana(this char c) => c.IsHiragana() || c.IsKatakana();

    public static bool IsKana(this string text) => tools.IsKana(text);

    public static bool IsFullKatakana(this string text) => tools.IsKatakana(text);

    public static bool IsKanji(this char c) => c is (>= '\u4E00' and <= '\u9FFF') or (>= '\u3400' and <= '\u4DBF');

    public static bool IsSmallKana(this char c) => JapaneseConstants.SmallHiraganaList.Contains(c) || JapaneseConstants.SmallKatakanaList.Contains(c);

    public static bool IsSmallKanaExceptTsu(this char c) => c is not ('っ' or 'ッ') && c.IsSmallKana();

    /// <summary>Marks of the furigana notation and the comma.</summary>
    public static bool IsNotJapaneseCharacter(this char c) => JapaneseConstants.NotJapaneseCharacters.Contains(c);

    /// <summary>Blanks count as punctuation.</summary>
    public static bool IsJapanesePunctuation(this string? text) => string.IsNullOrWhiteSpace(text) || JapaneseConstants.Punctuation.Contains(text);

    public static bool IsKanaWithUniquePronunciation(this string text) =>
        JapaneseConstants.HiraganaRomanjiDict.ContainsKey(text) || JapaneseConstants.KataKanaRomanjiDict.ContainsKey(text);

    public static string ToHiragana(this string romaji) => tools.OnTheFlyToKana(romaji, hiragana: true, katakana: false);

    public static string ToKatakana(this string romaji) => tools.OnTheFlyToKana(romaji, hiragana: false, katakana: true);

    public static string ConvertKatakanaToHiragana(this string text) => new KanaConversion.Kana(text).ToHiragana();

    public static string GetRomanji(this string text) => tools.HiraganaToRomaji(text);

    /// <summary>Each kana once, a small one also together with the kana before it: き, ょ, きょ, う for きょう.</summary>
    public static List<string> GetUniqueKanaInsideString(this string word)
    {
        var found = new List<string>();
        for (var i = 0; i < word.Length; i++)
        {
            var kana = word[i].ToString();
            if (!kana.IsKanaWithUniquePronunciation()) continue;
            AddOnce(kana);
            if (i > 0 && word[(i - 1)..(i + 1)] is var pair && pair.IsKanaWithUniquePronunciation()) AddOnce(pair);
        }
        return found;

        void AddOnce(string kana)
        {
            if (!found.Contains(kana)) found.Add(kana);
        }
    }

    /// <summary>The signs of a reading; a letter and the small one that melts into it are one.</summary>
    public static IEnumerable<string> GetKanaAsSpoken(this string reading)
    {
        for (var i = 0; i < reading.Length; i++)
        {
            if (!reading[i].IsKana()) continue;
            var isPair = i + 1 < reading.Length && reading[i + 1].IsSmallKanaExceptTsu();
            yield return isPair ? reading[i..(++i + 1)] : reading[i].ToString();
        }
    }

    /// <summary>What to type for a reading, kana by kana: ki tte for きって, te n' i n for てんいん.</summary>
    public static string GetLettersToType(this string reading)
    {
        var letters = new List<string>();
        var doubling = "";
        foreach (var sign in reading.ConvertKatakanaToHiragana().GetKanaAsSpoken())
        {
            // It only doubles what comes next.
            if (sign == "っ")
            {
                doubling = sign;
                continue;
            }
            // Else it would melt into the vowel.
            if (letters is [.., "n"] && $"ん{sign}".GetRomanji().Contains('\'')) letters[^1] += '\'';
            letters.Add(sign == "ー" ? "-" : (doubling + sign).GetRomanji());
            doubling = "";
        }
        return string.Join(' ', letters);
    }

    public static List<char> GetUniqueKanjiInsideString(this string word) => word
        .Where(static c => !c.IsKana() && !c.IsSmallKana() && !JapaneseConstants.OtherJapaneseCharacters.Contains(c)
            && !c.IsNotJapaneseCharacter() && !c.ToString().IsJapanesePunctuation())
        .Distinct().ToList();

    /// <summary>The characters in reading order; きょ is one.</summary>
    public static List<JapaneseCharacter> GetJapaneseCharacters(this string word)
    {
        var characters = new List<JapaneseCharacter>();
        for (var i = word.Length - 1; i >= 0; i--)
        {
            var c = word[i];
            if (c.IsNotJapaneseCharacter()) continue;
            if (i > 0 && c.IsSmallKanaExceptTsu()) characters.Add(new Kana(word.Substring(--i, 2)));
            else characters.Add(c.IsKana() ? Kana.FromString(c) : new Kanji(c));
        }
        characters.Reverse();
        return characters;
    }
}
