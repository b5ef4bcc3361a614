using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Views;

public enum AnswerState { Free, Selected, Right, Wrong }

/// <summary>Shows on a button whether it is chosen, and whether that was right. Until then the button shows its own states.</summary>
[Requires(typeof(ControlSkin))]
public sealed class AnswerLook : Component
{
    public void Show(AnswerState state) => Get<ControlSkin>()!.Fixed = state == AnswerState.Free ? null : SkinOf(state);

    static string SkinOf(AnswerState state)
    {
        var suffix = AccessibilityOptions.Instance.ColorBlind.Value ? "_cb" : "";
        return state switch
        {
            AnswerState.Right => "answer_right" + suffix,
            AnswerState.Wrong => "answer_wrong" + suffix,
            // Not the one under the ring of the keys.
            _ => "answer_on",
        };
    }
}
