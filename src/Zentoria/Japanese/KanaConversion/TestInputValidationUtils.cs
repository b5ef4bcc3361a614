using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.KanaConversion;

public static class TestInputValidationUtils
{
    /// <summary>Cuts what was typed to length and turns a last n, which could still have become な, into ん.</summary>
    /// <param name="charLimit">0 for none.</param>
    public static string InputSafePostProcess(string input, int charLimit)
    {
        if (charLimit > 0 && input.Length > charLimit) input = input[..charLimit];
        if (input is not [.., 'n' or 'N']) return input;
        return input[..^1] + (input[0].IsHiragana() ? 'ん' : 'ン');
    }

    /// <summary>
    /// The right answer, if it was typed in letters that cannot tell it from what they gave: つづく is typed tsuzuku, パーティー paatii, and
    /// げんいん has its apostrophe, or none, or a second n.
    /// </summary>
    public static string AsMeant(string input, params string[] rightAnswers) =>
        input == "" || rightAnswers.Contains(input) ? input : Array.Find(rightAnswers, x => GetLooksWhenTyped(x).Contains(input)) ?? input;

    static IEnumerable<string> GetLooksWhenTyped(string answer)
    {
        var keys = answer.GetRomanji().Replace('ー', '-');
        var bySound = keys.Replace("du", "zu").Replace("di", "ji").Replace("thi", "ti").Replace("wo", "o");
        return from spelling in new[] { keys, bySound }
               from n in new[] { "n'", "n", "nn" }
               select InputSafePostProcess(new KanaWriter().Write(spelling.Replace("n'", n), answer[0].IsKatakana()), charLimit: 0);
    }
}
