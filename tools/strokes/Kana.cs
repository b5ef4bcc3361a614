namespace Zentoria.Strokes;

/// <summary>The single kana that the game can draw: all in use today, small ones and the long-vowel mark included.</summary>
internal static class Kana
{
    private const string OutOfUse = "ゐゑヰヱヸヹ";

    public static IEnumerable<string> All => Range('ぁ', 'ゖ').Concat(Range('ァ', 'ヺ')).Append('ー')
        .Where(kana => !OutOfUse.Contains(kana)).Select(kana => kana.ToString());

    private static IEnumerable<char> Range(char first, char last) => Enumerable.Range(first, last - first + 1).Select(code => (char)code);
}
