using Zentoria.Engine.Audio;
using Zentoria.Exams.Views.Typing;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Keyboards;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Dialogues;

/// <summary>The answer is written in kana. The keys stand beside the question, which stays readable.</summary>
[Requires(typeof(AudioSource))]
public sealed class DialogueOnScreenKeyboardAnswerView : DialogueAnswerModeView
{
    [Authored] VirtualKeyboardInputData _keyboard = null!;
    [Authored] VirtualKanaKeyboardKeysInitialiser _keys = null!;
    [Authored] InputFieldRomajiToKanaConverter _converter = null!;
    [Authored] GameSound _correctSound = null!;
    [Authored] GameSound _wrongSound = null!;
    [Authored] ShakingAnimator _shakeAnimation = null!;
    [Authored] TextFormatter _names = null!;

    DialogueAnswer[] answers = [];

    protected override void OnStart() => _keyboard.OnInputSubmit.Subscribe(OnVirtualKeyboardInput).AddTo(this);

    /// <summary>Goes where the dialogue leads those who do not know.</summary>
    public void GiveUp() => DialogueData.SetDialogue(answers[0].GetSecondaryDialogue(), isPreviousDialogue: false, isFirstDialogue: false);

    protected override void Init(DialogueAnswer[] answers, bool isSameText)
    {
        this.answers = answers;
        var longest = answers.Select(TextOf).MaxBy(static x => x.Length)!;
        _keys.Init(longest);
        // With several answers the length of one would mislead.
        if (answers.Length > 1) _keyboard.SetCharLimit(longest.Length, showPlaceHolders: false);
        _converter.SetMode(longest.FirstOrDefault().IsKatakana() ? InputFieldRomajiToKanaConverter.Mode.Katakana : InputFieldRomajiToKanaConverter.Mode.Hiragana);
        _converter.ResetInput();
    }

    void OnVirtualKeyboardInput(string input)
    {
        if (!IsShown() || input.Trim() == "") return;
        var text = TestInputValidationUtils.InputSafePostProcess(input.Trim(), _keyboard.CharLimit.Value);
        var match = Array.Find(answers, x => TextOf(x) == text || !TextOf(x).IsKana());
        Get<AudioSource>()!.PlayGameSound(match is null ? _wrongSound : _correctSound);
        if (match is not null)
        {
            DialogueData.SetDialogue(match.GetNextDialogue(DialogueAnswerStatus.Default), isPreviousDialogue: false, isFirstDialogue: false);
            return;
        }
        _shakeAnimation.Animate();
        // Of several right ones none is told.
        _keyboard.NotifyWrongAnswer(text, answers.Length == 1 ? TextOf(answers[0]) : "");
    }

    /// <summary>A name in Latin letters is written as it sounds. How one with kanji sounds only the player knows, so nothing they write is wrong.</summary>
    string TextOf(DialogueAnswer answer)
    {
        var text = _names.ProcessString(answer.GetGameText().GetText());
        return text.IsKana() ? text : text.ToLowerInvariant().ToHiragana();
    }
}

public sealed class DialogueGiveUpButton : BasicButton
{
    protected override void ClickAction() => GetInParents<DialogueOnScreenKeyboardAnswerView>()!.GiveUp();
}
