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
}
