using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Keyboards;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Options;

namespace Zentoria.Lessons.Views.Typing;

/// <summary>Lets the keyboard show how the answer was.</summary>
[Requires(typeof(LessonTextExerciceAnswerValidator))]
public sealed class LessonTextExerciceAnswerFeedbackView : Component
{
    [Authored] VirtualKeyboardInputData _virtualKeyboard = null!;

    protected override void OnEnabled() => Get<LessonTextExerciceAnswerValidator>()!.OnAnswerGiven.Subscribe(x =>
    {
        if (x.IsCorrect) _virtualKeyboard.NotifyCorrectAnswer(x.CorrectAnswer);
        else _virtualKeyboard.NotifyWrongAnswer(x.Answer, x.CorrectAnswer);
    }).AddToEnabled(this);
}

[Requires(typeof(AudioSource))]
public sealed class TextExerciceWrongAnswerSoundHandler : Component
{
    [Authored] GameSound _wrongSound = null!;

    protected override void OnEnabled() => GetInParents<LessonTextExerciceAnswerValidator>()!.OnAnswerGiven
        .Where(static x => !x.IsCorrect).Subscribe(_ => Get<AudioSource>()!.PlayGameSound(_wrongSound)).AddToEnabled(this);
}

[Requires(typeof(ShakingAnimator))]
public sealed class WriteReadingExerciceShakingAfterWrongAnswer : Component
{
    protected override void OnStart() => Object.GetAllInChildren<LessonTextExerciceAnswerValidator>(includeInactive: true)[0].OnAnswerGiven
        .Where(static x => !x.IsCorrect).Subscribe(_ => Get<ShakingAnimator>()!.Animate()).AddTo(this);
}

/// <summary>A word in kana would give its reading away: it is heard instead, or its meaning read.</summary>
[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class WriteReadingExerciceWordTextEnabler : Component
{
    [Authored] SceneObject _wordText = null!;
    [Authored] SceneObject _meaningText = null!;
    [Authored] SceneObject _audioButton = null!;

    protected override void OnEnabled() => Get<DictionaryEntryDataContainer>()!.Property.Subscribe(Refresh).AddToEnabled(this);

    void Refresh(DictionaryEntry? entry)
    {
        if (entry is null) return;
        var isKana = entry.Word.IsReadingSameAsWord;
        var cannotHear = AccessibilityOptions.Instance.HearingImpairedMode.Value;
        _wordText.Active = !isKana;
        _meaningText.Active = isKana && (cannotHear || !entry.IsImageElligibleForTest);
        _audioButton.Active = isKana && !cannotHear;
    }
}

/// <summary>Romaji become kana of the script in which the answer begins.</summary>
[Requires(typeof(InputFieldRomajiToKanaConverter))]
public sealed class InputRomajiConverterTogglerAccordingToExerciceTopic : Component
{
    protected override void OnEnabled() => GetInParents<LessonDataContainer>()!.CurrentExercice.Subscribe(x =>
    {
        if (x is not TextAnswerBasedExercice exercice) return;
        var converter = Get<InputFieldRomajiToKanaConverter>()!;
        converter.SetMode(exercice.GetCorrectAnswer() is [var first, ..] && first.IsKatakana()
            ? InputFieldRomajiToKanaConverter.Mode.Katakana : InputFieldRomajiToKanaConverter.Mode.Hiragana);
        converter.ResetInput();
    }).AddToEnabled(this);
}

/// <summary>Players who want it can type at once. A gamepad writes on the kana beside the field.</summary>
[Requires(typeof(InputField))]
public sealed class InputFieldAutoActivatorOnExerciceStarted : Component
{
    [Authored] PlayerInputVariable _playerInput = null!;

    protected override void OnEnabled()
    {
        if (GameOptions.Instance.AutoSelectInputFieldForTests.Value)
            GetInParents<LessonDataContainer>()!.CurrentExercice.DelayFrame(1).Subscribe(_ => Activate()).AddToEnabled(this);
    }

    public void Activate() => Get<InputField>()!.ActivateForKeyboard(_playerInput.Value);
}
