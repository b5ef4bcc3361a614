using System.Text.RegularExpressions;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;

namespace Zentoria.Exams.Views.Typing;

/// <summary>Says what was missing of an answer that was almost right, until the player types again.</summary>
public sealed class AlmostRightTextView : BasicText
{
    [Authored] VirtualKeyboardInputData _inputData = null!;

    protected override void OnEnabled()
    {
        SetText("");
        _inputData.OnValueChanged.Subscribe(_ => SetText("")).AddToEnabled(this);
        _inputData.OnWrongAnswer.Subscribe(x => SetText(AlmostRight.FindReason(x.Answer, x.CorrectAnswer) is { } key ? new LocalizedString(key) : "")).AddToEnabled(this);
    }
}

/// <summary>Tells a slip from a word one does not know.</summary>
public static partial class AlmostRight
{
    const string smallTsu = "っ";

    static readonly KanaTools tools = new();

    /// <summary>The key of a text; none when the answers differ in more than one respect.</summary>
    public static string? FindReason(string answer, string correctAnswer)
    {
        var (typed, right) = (answer.ConvertKatakanaToHiragana(), correctAnswer.ConvertKatakanaToHiragana());
        if (typed == right) return "Test/Almost/Script";
        if (typed.Replace(smallTsu, "") == right.Replace(smallTsu, "")) return "Test/Almost/SmallTsu";
        if (WithDoubledVowels(typed) == WithDoubledVowels(right)) return "Test/Almost/LongSign";
        if (WithShortVowels(typed) == WithShortVowels(right)) return "Test/Almost/LongVowel";
        return WithoutMarks(typed) == WithoutMarks(right) ? "Test/Almost/Marks" : null;
    }

    static string WithShortVowels(string kana) => LongVowel().Replace(tools.HiraganaToRomaji(kana).Replace("ou", "o").Replace("ei", "e"), "$1");

    /// <summary>コオヒイ sounds as long as コーヒー.</summary>
    static string WithDoubledVowels(string kana) => LongSign().Replace(tools.HiraganaToRomaji(kana), "$1$1");

    static string WithoutMarks(string kana) => string.Concat(kana.Select(JapaneseConstants.GetBaseKana));

    [GeneratedRegex(@"([aiueo])(\1|ー|-)+")]
    private static partial Regex LongVowel();

    [GeneratedRegex("([aiueo])[ー-]")]
    private static partial Regex LongSign();
}
