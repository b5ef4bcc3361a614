using Zentoria.Japanese.Tables;

namespace Zentoria.Japanese.Model;

public sealed class Kana(string kana) : JapaneseCharacter(kana)
{
    const int notLookedUp = -1;

    string? romanji;
    string? secondaryRomanji;
    int strokes = notLookedUp;

    public bool IsHiragana { get; } = JapaneseConstants.HiraganaRomanjiDict.ContainsKey(kana);
    public bool IsComposedKana => Value.Length > 1;
    public bool HasFirstDakuten => Value is [var c] && JapaneseConstants.FirstDakutenDictionary.ContainsKey(c);
    public bool HasSecondDakuten => Value is [var c] && JapaneseConstants.SecondDakutenDictionary.ContainsKey(c);

    public static Kana FromString(string kana) => new(kana);

    public static Kana FromString(char kana) => new(kana.ToString());

    public string GetRomanji() => romanji ??= JapaneseConstants.RomanjiDict(IsHiragana).GetValueOrDefault(Value, "");

    public string GetSecondaryRomanji() =>
        secondaryRomanji ??= JapaneseConstants.AlternativeRomanjiDictionary.GetValueOrDefault(GetRomanji(), "");

    public string GetRomanjiText() => GetSecondaryRomanji() == "" ? GetRomanji() : $"{GetRomanji()}/{GetSecondaryRomanji()}";

    /// <summary>0 for kana that the tables do not count.</summary>
    public int GetStrokes()
    {
        if (strokes == notLookedUp) strokes = JapaneseConstants.KanaStrokeDict(IsHiragana).GetValueOrDefault(Value);
        return strokes;
    }
}
