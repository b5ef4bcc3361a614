using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Tables;

namespace Zentoria.Japanese.Keyboard;

/// <summary>The kana behind each key of the twelve-key pad.</summary>
public static class JapaneseKanaKeyboardConstants
{
    const char noKana = '\0';

    /// <summary>Left, up, right, down. A dot stands for no kana.</summary>
    static readonly Dictionary<char, char[]> multiKeysHiraganaDictionary = Rows("""
        あ いうえお  か きくけこ  さ しすせそ  た ちつてと  な にぬねの  は ひふへほ  ま みむめも
        や 「ゆ」よ  ら りるれろ  わ をんー・  、 。？！・
        """);

    /// <summary>What follows the key's own kana when it is tapped again and again.</summary>
    static readonly Dictionary<char, char[]> fastKeysHiraganaDictionary = Rows("""
        あ いうえおぁぃぅぇぉ  か きくけこ  さ しすせそ  た ちつてとっ  な にぬねの  は ひふへほ  ま みむめも
        や ゆよゃゅょ  ら りるれろ  わ をんー  、 。？！
        """);

    static readonly Dictionary<char, char[]> multiKeysKatakanaDictionary = ToKatakana(multiKeysHiraganaDictionary);
    static readonly Dictionary<char, char[]> fastKeysKatakanaDictionary = ToKatakana(fastKeysHiraganaDictionary);

    /// <summary>0 is the key's own kana, then left, up, right and down; the null character where there is none.</summary>
    public static char GetKana(char originalKana, int index, bool isKatakana)
    {
        if (index == 0) return originalKana;
        var keys = isKatakana ? multiKeysKatakanaDictionary : multiKeysHiraganaDictionary;
        return keys.TryGetValue(originalKana, out var around) ? around[index - 1] : noKana;
    }

    /// <summary>The kana after so many further taps; after the last one comes the key's own again.</summary>
    public static char GetFastKanaKey(char originalKana, int iteration, bool isKatakana)
    {
        var keys = isKatakana ? fastKeysKatakanaDictionary : fastKeysHiraganaDictionary;
        if (!keys.TryGetValue(originalKana, out var following)) return originalKana;
        var index = iteration % (following.Length + 1);
        return index == 0 ? originalKana : following[index - 1];
    }

    static Dictionary<char, char[]> Rows(string text) =>
        PairText.Parse(text).ToDictionary(static x => x.Key[0], static x => x.Value.Replace('・', noKana).ToCharArray());

    static Dictionary<char, char[]> ToKatakana(Dictionary<char, char[]> rows) =>
        rows.ToDictionary(static x => ToKatakana(x.Key.ToString())[0], static x => ToKatakana(new string(x.Value)).ToCharArray());

    static string ToKatakana(string kana) => KanaTools.HiraganaToKatakana(kana);
}
