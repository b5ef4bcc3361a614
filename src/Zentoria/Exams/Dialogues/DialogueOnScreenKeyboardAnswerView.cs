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

    readonly Dictionary<string, DialogueAnswer> phrases = [];
    DialogueAnswer[] answers = [];

    protected override void OnStart() => _keyboard.OnInputSubmit.Subscribe(OnVirtualKeyboardInput).AddTo(this);

    public void ForceCorrectInput() => Accept(answers[0]);

    /// <summary>Goes where the dialogue leads those who do not know.</summary>
    public void GiveUp() => DialogueData.SetDialogue(answers[0].GetSecondaryDialogue(), isPreviousDialogue: false, isFirstDialogue: false);

    protected override void Init(DialogueAnswer[] answers, bool isSameText)
    {
        this.answers = answers;
        DialogueData.WrittenName = "";
        phrases.Clear();
        foreach (var answer in answers)
            foreach (var phrase in PolitePhrases.GetWaysToSay(TextOf(answer))) phrases.TryAdd(phrase, answer);

        _keys.Init([.. answers.Select(TextOf)]);
        // とりです is as right as とり.
        _keyboard.SetCharLimit(0, showPlaceHolders: false);
        _converter.SetMode(
            TextOf(answers[0]).FirstOrDefault().IsKatakana() ? InputFieldRomajiToKanaConverter.Mode.Katakana
            : InputFieldRomajiToKanaConverter.Mode.Hiragana);
        _converter.ResetInput();
    }

    void OnVirtualKeyboardInput(string input)
    {
        if (!IsShown() || input.Trim() == "") return;
        if (Array.Find(answers, IsForThePlayerToSay) is { } name)
        {
            DialogueData.WrittenName = TestInputValidationUtils.InputSafePostProcess(input.Trim(), charLimit: 0);
            Accept(name);
        }
        else if (_keyboard.Take(input, [.. phrases.Keys]) is { } text)
        {
            if (phrases.TryGetValue(text, out var answer)) Accept(answer);
            else Refuse(text);
        }
    }

    void Accept(DialogueAnswer answer)
    {
        Get<AudioSource>()!.PlayGameSound(_correctSound);
        DialogueData.SetDialogue(answer.GetNextDialogue(DialogueAnswerStatus.Default), isPreviousDialogue: false, isFirstDialogue: false);
    }

    /// <summary>Of several right answers none is told.</summary>
    void Refuse(string text)
    {
        Get<AudioSource>()!.PlayGameSound(_wrongSound);
        _shakeAnimation.Animate();
        _keyboard.NotifyWrongAnswer(text, answers.Length == 1 ? TextOf(answers[0]) : "");
    }

    /// <summary>
    /// How a name sounds only the player knows, so nothing they write is wrong: Mike is まいく. Beside other answers one in Latin letters is read as it
    /// is spelt, or any word would do.
    /// </summary>
    bool IsForThePlayerToSay(DialogueAnswer answer) => !(answers.Length == 1 ? NameIn(answer) : TextOf(answer)).IsKana();

    string TextOf(DialogueAnswer answer) => NameIn(answer) is var text && text.IsKana() ? text : new KanaWriter().Write(text, isKatakana: false);

    string NameIn(DialogueAnswer answer) => _names.ProcessString(answer.GetGameText().GetText());
}

public sealed class DialogueGiveUpButton : BasicButton
{
    protected override void ClickAction() => GetInParents<DialogueOnScreenKeyboardAnswerView>()!.GiveUp();
}

/// <summary>For developers: counts as a right answer.</summary>
public sealed class DialogueOnScreenKeyboardCheatButton : BasicButton
{
    protected override void ClickAction() => GetInParents<DialogueOnScreenKeyboardAnswerView>()!.ForceCorrectInput();
}
