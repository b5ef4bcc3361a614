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

    /// <summary>Textbooks write konnichiha, but of two n the keys make ん: こんいちは is meant as こんにちは.</summary>
    public static string AsMeant(string input, params string[] rightAnswers) =>
        Array.Find(rightAnswers, right => right.Length == input.Length && !right.Where((kana, i) => kana != input[i] && !IsOpenN(right, input, i)).Any()) ?? input;

    static bool IsOpenN(string right, string input, int i) =>
        i > 0 && (right[i - 1] is 'ん' or 'ン') && (right[i], input[i]) is ('な', 'あ') or ('に', 'い') or ('ぬ', 'う') or ('ね', 'え') or ('の', 'お')
            or ('ナ', 'ア') or ('ニ', 'イ') or ('ヌ', 'ウ') or ('ネ', 'エ') or ('ノ', 'オ');
}
