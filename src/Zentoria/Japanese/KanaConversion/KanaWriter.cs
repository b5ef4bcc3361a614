using System.Text;
using System.Text.RegularExpressions;

namespace Zentoria.Japanese.KanaConversion;

/// <summary>
/// Writes kana letter by letter, for people who spell as textbooks do and for those who are used to a Japanese keyboard: konnichiha and
/// konnnichiha, shimbun, semmon, matcha, ten'in, koohii and ko-hi-. Kana that come from elsewhere stay as they are.
/// </summary>
public sealed partial class KanaWriter
{
    const char apostrophe = '\'', acute = '\u0301', macron = '\u0304', circumflex = '\u0302';

    readonly KanaTools tools = new(imeMode: true);

    /// <summary>A text whose last ん took two n: the second may still begin に, but only at the very next key.</summary>
    string withOpenN = "";

    public string Write(string typed, bool isKatakana)
    {
        var text = "";
        foreach (var key in GetKeys(typed, isKatakana)) text = Press(text, key, isKatakana);
        if (text != withOpenN) withOpenN = "";
        return text;
    }

    string Press(string text, char key, bool isKatakana)
    {
        if (key == apostrophe && text is not [.., 'n'])
        {
            withOpenN = "";
            return text;
        }
        if (KanaTools.IsCharVowel(key, includeY: true) && text.Length > 0 && text == withOpenN) text += 'n';
        else if (isKatakana && IsSameVowel(text, key)) key = '-';
        text = (text + key) switch
        {
            [.. var before, 't', 'c', 'h'] => before + "っch",
            [.. var before, 'm', 'b' or 'm' or 'p'] => before + 'ん' + key,
            var all => all,
        };
        var kana = tools.OnTheFlyToKana(text, !isKatakana, isKatakana);
        if (text is [.., 'n', 'n']) withOpenN = kana;
        return kana;
    }

    bool IsSameVowel(string text, char key) =>
        KanaTools.IsCharVowel(key, includeY: false) && text is [.., var last] && KanaTools.IsCharKatakana(last)
            && tools.HiraganaToRomaji(last.ToString()) is [.., var vowel] && vowel == key;

    /// <summary>
    /// Some input methods type broad letters, or narrow katakana. Long vowels may carry a mark. Keys that wait for a vowel, such as the
    /// apostrophe on many keyboards, arrive in one letter with it or alone before it.
    /// </summary>
    static IEnumerable<char> GetKeys(string typed, bool isKatakana)
    {
        foreach (var letter in WaitingCircumflex().Replace(typed, $"$1{circumflex}").Replace('´', apostrophe).Replace('’', apostrophe)
            .Normalize(NormalizationForm.FormKC))
        {
            if (letter is < 'À' or > 'ſ')
            {
                yield return char.ToLowerInvariant(letter);
                continue;
            }
            var parts = letter.ToString().ToLowerInvariant().Normalize(NormalizationForm.FormD);
            if (parts is [_, acute]) yield return apostrophe;
            yield return parts[0];
            if (parts is [_, macron or circumflex]) yield return isKatakana ? '-' : parts[0] == 'o' ? 'u' : parts[0];
        }
    }

    [GeneratedRegex(@"\^([aiueoAIUEO])")]
    private static partial Regex WaitingCircumflex();
}
