namespace Zentoria.Strokes;

/// <summary>The single kana that the game can draw: all in use today, small ones and the long-vowel mark included.</summary>
static class Kana
{
    const string outOfUse = "ゐゑヰヱヸヹ";

    public static IEnumerable<string> All => Range('ぁ', 'ゖ').Concat(Range('ァ', 'ヺ')).Append('ー')
        .Where(kana => !outOfUse.Contains(kana)).Select(kana => kana.ToString());

    static IEnumerable<char> Range(char first, char last) => Enumerable.Range(first, last - first + 1).Select(code => (char)code);
}
