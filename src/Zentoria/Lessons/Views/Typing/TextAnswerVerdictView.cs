using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Options;

namespace Zentoria.Lessons.Views.Typing;

/// <summary>Shows on the text field whether the answer was right, and beside it how it would have been, until the player types again.</summary>
[Requires(typeof(ControlSkin))]
public sealed class TextAnswerVerdictView : Component
{
    [Authored] VirtualKeyboardInputData _virtualKeyboard = null!;
    [Authored] SceneObject _correction = null!;
    [Authored] Text _correctAnswer = null!;
    [Authored] SceneObject _rightMark = null!;
    [Authored] SceneObject _wrongMark = null!;
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    /// <summary>Else a first mistake leaves something to find out, such as a password.</summary>
    [Authored] bool _tellsAtOnce = true;

    string? missed;

    protected override void OnEnabled()
    {
        Show("input", "");
        _virtualKeyboard.OnValueChanged.Subscribe(_ => Show("input", "")).AddToEnabled(this);
        _virtualKeyboard.OnCorrectAnswer.Subscribe(_ => Show("input_right", "")).AddToEnabled(this);
        _virtualKeyboard.OnWrongAnswer.Subscribe(x =>
        {
            Show("input_wrong", _tellsAtOnce || x.CorrectAnswer == missed ? x.CorrectAnswer : "");
            missed = x.CorrectAnswer;
        }).AddToEnabled(this);
    }

    void Show(string skin, string correctAnswer)
    {
        Get<ControlSkin>()!.Skin = skin != "input" && AccessibilityOptions.Instance.ColorBlind.Value ? skin + "_cb" : skin;
        _rightMark.Active = skin == "input_right";
        _wrongMark.Active = skin == "input_wrong";
        _correction.Active = correctAnswer != "";
        _correctAnswer.Value = _wordSavedData.IsEverySignFamiliar(correctAnswer) ? correctAnswer : WithLetters(correctAnswer);
    }

    /// <summary>Whoever has forgotten how a new kana sounds, and does not hear it, could not type it.</summary>
    static string WithLetters(string kana) => $"{kana}   {kana.GetLettersToType().WithStyle(TextStyle.Meaning)}";
}
