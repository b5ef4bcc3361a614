using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Tables;

/// <summary>What the game knows about single kana: romaji, strokes, voiced forms, look-alikes.</summary>
public static partial class JapaneseConstants
{
    public static IReadOnlySet<string> AlternativeRomajiList => AlternativeRomanjiDictionary.Values.ToHashSet();

    public static IReadOnlyDictionary<string, string> RomanjiDict(bool isHiragana) => isHiragana ? HiraganaRomanjiDict : KataKanaRomanjiDict;

    public static IReadOnlyDictionary<string, int> KanaStrokeDict(bool isHiragana) => isHiragana ? HiraganaStrokeDict : KataKanaStrokeDict;

    public static List<string> GetAllKana() => [.. HiraganaRomanjiDict.Keys, .. KataKanaRomanjiDict.Keys];

    /// <summary>The kana without its dots or circle.</summary>
    public static char GetBaseKana(char kana) =>
        FirstDakutenDictionary.TryGetValue(kana, out var plain) || SecondDakutenDictionary.TryGetValue(kana, out plain) ? plain : kana;

    public static char GetBaseKana(char kana, bool isFirstDakuten) =>
        (isFirstDakuten ? FirstDakutenDictionary : SecondDakutenDictionary).TryGetValue(kana, out var plain) ? plain : kana;

    /// <summary>The place of a form among those of its base, from 1; 0 is the base itself.</summary>
    public static int GetDakutenIndex(char dakuten, char baseKana) =>
        dakuten == baseKana || GetRelatedDakutenArray(baseKana, true) is not { } variants ? 0 : Array.IndexOf(variants, dakuten) + 1;

    /// <summary>The other forms of the kana or, unless only a base counts, of its base.</summary>
    public static char[]? GetRelatedDakutenArray(char kana, bool onlyForBaseKana)
    {
        if (HiraganaDakutenDictionary.TryGetValue(kana, out var variants) || KatakanaDakutenDictionary.TryGetValue(kana, out variants)) return variants;
        return onlyForBaseKana ? null : GetRelatedDakutenArray(GetBaseKana(kana), true);
    }

    public static List<char> GetRessemblingKana(char kana, bool includeDakuten, bool includeSmallKana)
    {
        var found = new List<char>();
        if (RessemblingKanaDictionary.TryGetValue(kana, out var lookAlikes)) found.AddRange(lookAlikes);
        if (includeDakuten)
        {
            if (GetRelatedDakutenArray(kana, true) is { } variants) found.AddRange(variants);
            else if (GetBaseKana(kana) is var plain && plain != kana) found.Add(plain);
        }
        if (!includeSmallKana) found.RemoveAll(static x => x.IsSmallKana());
        return found;
    }

    public static IReadOnlySet<string>? GetVerySimilarWords(string word) => VerySimilarWords.GetValueOrDefault(word);
}
