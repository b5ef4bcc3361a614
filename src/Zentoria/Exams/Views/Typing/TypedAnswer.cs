using Zentoria.Interface.Keyboards;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Model;

namespace Zentoria.Exams.Views.Typing;

/// <summary>Takes what the player has written as it was meant.</summary>
public static class TypedAnswer
{
    static readonly char[] marks = [' ', '\u3000', '。', '、', '！', '？', '!', '?'];

    const string howToTypeN = "Test/Typed/N";

    /// <summary>
    /// None for the right sounds in the other script and for kanji, of which nobody asked: the player may write it again, and nothing is lost.
    /// </summary>
    public static string? Take(this VirtualKeyboardInputData keyboard, string input, params string[] rightAnswers)
    {
        var typed = TestInputValidationUtils.InputSafePostProcess(input.Trim(marks), charLimit: 0);
        var answer = keyboard.IsTyped ? TestInputValidationUtils.AsMeant(typed, rightAnswers) : typed;
        keyboard.SetValue(answer, appendCarret: true, fromInputField: false);
        if (answer != typed && HasHiddenN(answer) && !HasHiddenN(typed)) keyboard.Remark(howToTypeN);
        if (rightAnswers.Contains(answer)
            || Array.Find(Array.ConvertAll(rightAnswers, x => AlmostRight.FindReason(answer, x)), AlmostRight.CostsNothing) is not { } reason) return answer;
        keyboard.SendBack(reason);
        return null;
    }

    /// <summary>きんようび, which becomes きにょうび when somebody types kinyoubi.</summary>
    static bool HasHiddenN(string kana) => kana.GetRomanji().Contains("n'");
}
