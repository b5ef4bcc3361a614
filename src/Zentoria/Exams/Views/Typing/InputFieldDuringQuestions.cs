using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Exams.Answers;
using Zentoria.Interface.Keyboards;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;

namespace Zentoria.Exams.Views.Typing;

// What a text field does from one question to the next.

/// <summary>Nothing can be typed while an answer is shown.</summary>
[Requires(typeof(InputField))]
public sealed class TestInputFieldEnablerAccordingToQuestionStatus : Component
{
    [Authored] SceneObject? _virtualKeyboard = null;
    [Authored] Image? _keyboardIcon = null;
    [Authored] bool _alsoHideKeyboard = false;

    protected override void OnEnabled()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.LastAnswer.Where(static x => x is { DisplayResult: true }).Subscribe(_ => EnableInputField(false)).AddToEnabled(this);
        test.CurrentQuestion.Where(static x => x is not null).Subscribe(_ => EnableInputField(true)).AddToEnabled(this);
    }

    public void EnableInputField(bool enable)
    {
        Get<InputField>()!.Interactable = enable;
        _keyboardIcon?.Enabled = enable;
        if (_alsoHideKeyboard) _virtualKeyboard?.Active = enable;
    }
}

/// <summary>Players who want it can type at once.</summary>
[Requires(typeof(InputFieldAutoActivatorForKeyboard))]
public sealed class InputFieldAutoActivatorOnTestQuestionStarted : Component
{
    protected override void OnEnabled() =>
        GetInParents<TestDataContainer>()!.CurrentQuestion.Where(static x => x is { Answer: OpenQuestionAnswer }).DelayFrame(1).Subscribe(_ => Activate())
            .AddToEnabled(this);

    public void Activate() => Get<InputFieldAutoActivatorForKeyboard>()!.Activate();
}

/// <summary>Romaji become kana of the script in which the answer begins.</summary>
[Requires(typeof(InputFieldRomajiToKanaConverter))]
public sealed class InputRomajiConverterTogglerAccordingToTestedEntry : Component
{
    protected override void OnEnabled() =>
        GetInParents<TestDataContainer>()!.CurrentQuestion.Where(static x => x is { Answer: OpenQuestionAnswer }).Subscribe(x => OnQuestionChanged(x!))
            .AddToEnabled(this);

    public void OnQuestionChanged(TestQuestion testQuestion)
    {
        var converter = Get<InputFieldRomajiToKanaConverter>()!;
        converter.SetMode(testQuestion.Answer.GetFirstAnswer() is [var first, ..] && first.IsKatakana()
            ? InputFieldRomajiToKanaConverter.Mode.Katakana : InputFieldRomajiToKanaConverter.Mode.Hiragana);
        converter.ResetInput();
    }
}

/// <summary>Romaji become kana of the script that the keyboard shows, and stay letters on a keyboard of letters.</summary>
[Requires(typeof(InputFieldRomajiToKanaConverter))]
public sealed class VirtualKeyboardRomajiConverterAccordingToKeyboardMode : Component
{
    [Authored] KeyboardMode _kanaLayout = null!;
    [Authored] VirtualKeyboardModeSwitcher _modeSwitcher = null!;
    [Authored] VirtualKeyboardKanaDataContainer _keyboardKanaData = null!;

    protected override void OnEnabled() => _modeSwitcher.Mode.CombineLatest(_keyboardKanaData.IsKatakana, GetConverterMode)
        .Subscribe(Get<InputFieldRomajiToKanaConverter>()!.SetMode).AddToEnabled(this);

    public InputFieldRomajiToKanaConverter.Mode GetConverterMode(KeyboardMode? mode, bool isKatakana) =>
        mode != _kanaLayout ? InputFieldRomajiToKanaConverter.Mode.None
        : isKatakana ? InputFieldRomajiToKanaConverter.Mode.Katakana : InputFieldRomajiToKanaConverter.Mode.Hiragana;
}

[Requires(typeof(VirtualKeyboard))]
public sealed class TestVirtualKeyboardDisabler : Component
{
    protected override void OnStart() => GetInParents<TestDataContainer>()!.LastAnswer.Changes.Subscribe(_ => Get<VirtualKeyboard>()!.Disable()).AddTo(this);
}
