using System.Text.RegularExpressions;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Localization;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;

namespace Zentoria.Exams.Views.Typing;

/// <summary>Says what was missing of an answer that was almost right, or how to type it, until the player types again.</summary>
public sealed class AlmostRightTextView : BasicText
{
    [Authored] VirtualKeyboardInputData _inputData = null!;

    protected override void OnEnabled()
    {
        SetText("");
        _inputData.OnValueChanged.Subscribe(_ => SetText("")).AddToEnabled(this);
        _inputData.OnSentBack.Subscribe(x => SetText(new LocalizedString(x))).AddToEnabled(this);
        // Nothing was wrong, so it is not in red.
        _inputData.OnRemark.Subscribe(x => SetText(new LocalizedString(x).GetText().WithStyle(TextStyle.Meaning))).AddToEnabled(this);
        _inputData.OnWrongAnswer.Subscribe(x => SetText(GetInParents<IMistakeExplainer>()?.Explain(x.Answer) ?? AlmostRight.Explain(x.Answer, x.CorrectAnswer)))
            .AddToEnabled(this);
    }
}

/// <summary>Knows what was asked for, and so more about a wrong answer than its spelling tells.</summary>
public interface IMistakeExplainer
{
    string? Explain(string answer);
}

/// <summary>Tells a slip from a word one does not know.</summary>
public static partial class AlmostRight
{
    const string smallTsu = "っ", masu = "ます", stemEndings = "いきぎしちにびみり", plainEndings = "うくぐすつぬぶむる";
    const string inOtherScript = "Test/Almost/Script", inKanji = "Test/Almost/Kanji", unfinished = "Test/Almost/Letters";

    static readonly KanaTools tools = new();

    /// <summary>Nothing when the answers differ in more than one respect.</summary>
    public static string Explain(string answer, string correctAnswer)
    {
        if (FindReason(answer, correctAnswer) is not { } key) return "";
        var place = answer.AsSpan().CommonPrefixLength(correctAnswer);
        var (typed, right) = (answer.ElementAtOrDefault(place), correctAnswer.ElementAtOrDefault(place));
        var reason = new LocalizedString(key).WithParameters([("#TYPED", typed.ToString()), ("#RIGHT", right.ToString())]);
        // The small っ of カップ is a ッ.
        return right.IsKatakana() ? KanaTools.HiraganaToKatakana(reason) : reason;
    }

    /// <summary>Only the script is not the one that was asked for, or a letter has not become kana.</summary>
    public static bool CostsNothing(string? reason) => reason is inOtherScript or inKanji or unfinished;

    /// <summary>The key of a text.</summary>
    public static string? FindReason(string answer, string correctAnswer)
    {
        var (typed, right) = (answer.ConvertKatakanaToHiragana(), correctAnswer.ConvertKatakanaToHiragana());
        if (typed == "") return null;
        if (typed.Any(static x => x.IsKanji())) return inKanji;
        if (typed.Any(char.IsAsciiLetter)) return unfinished;
        // The letters of ぎゅうにゅう give ギューニュー in katakana.
        if (typed == right || (answer[0].IsKatakana() && correctAnswer[0].IsHiragana() && WithDoubledVowels(typed) == WithDoubledVowels(right)))
            return inOtherScript;
        if (typed.Replace(smallTsu, "") == right.Replace(smallTsu, "")) return "Test/Almost/SmallTsu";
        if (WithLargeYa(typed) == WithLargeYa(right)) return "Test/Almost/SmallYa";
        if (WithDoubledVowels(typed) == WithDoubledVowels(right)) return "Test/Almost/LongSign";
        if (typed.Length == right.Length && KanaSound.Of(typed) == KanaSound.Of(right)) return "Test/Almost/Sound";
        if (WithShortVowels(typed) == WithShortVowels(right)) return "Test/Almost/LongVowel";
        if (WithoutMarks(typed) == WithoutMarks(right)) return "Test/Almost/Marks";
        if (typed.Length > 1 && right == typed + 'い') return "Test/Almost/LastI";
        return IsPoliteFormOf(typed, right) ? "Test/Almost/ShortForm" : IsPoliteFormOf(right, typed) ? "Test/Almost/PoliteForm" : null;
    }

    /// <summary>します of する, 行きます of 行く.</summary>
    static bool IsPoliteFormOf(string polite, string plain)
    {
        if (polite.Length <= masu.Length || !polite.EndsWith(masu, StringComparison.Ordinal)) return false;
        var stem = polite[..^masu.Length];
        return plain == stem + 'る' || plain == stem[..^1] + (stem[^1] == 'し' ? "する" : "くる")
            || stemEndings.IndexOf(stem[^1]) is >= 0 and var row && plain == stem[..^1] + plainEndings[row];
    }

    static string WithShortVowels(string kana) => LongVowel().Replace(tools.HiraganaToRomaji(kana).Replace("ou", "o").Replace("ei", "e"), "$1");

    /// <summary>コオヒイ sounds as long as コーヒー.</summary>
    static string WithDoubledVowels(string kana) => LongSign().Replace(tools.HiraganaToRomaji(kana), "$1$1");

    static string WithLargeYa(string kana) => kana.Replace('ゃ', 'や').Replace('ゅ', 'ゆ').Replace('ょ', 'よ');

    static string WithoutMarks(string kana) => string.Concat(kana.Select(JapaneseConstants.GetBaseKana));

    [GeneratedRegex(@"([aiueo])(\1|ー|-)+")]
    private static partial Regex LongVowel();

    [GeneratedRegex("([aiueo])[ー-]")]
    private static partial Regex LongSign();
}
