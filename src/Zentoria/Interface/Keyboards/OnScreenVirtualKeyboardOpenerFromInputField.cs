using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;

namespace Zentoria.Interface.Keyboards;

/// <summary>Opens the game's own keyboard for a text field where the player has no other, and copies what is typed into it.</summary>
public sealed class OnScreenVirtualKeyboardOpenerFromInputField : Component
{
    const int FramesUntilFieldRests = 2;

    [Authored] KeyboardMode? _mode;

    readonly SerialDisposable mirror = new();
    InputField _inputField = null!;

    protected override void OnCreated()
    {
        _inputField = Get<InputField>()!;
        mirror.AddTo(this);
    }

    protected override void OnEnabled() => _inputField.Selected.Subscribe(_ => OnSelected()).AddToEnabled(this);

    protected override void OnDisabled() => mirror.Disposable = null;

    void OnSelected()
    {
        if (!OnScreenKeyboardUtils.RequireOnScreenKeyboard() || OnScreenVirtualKeyboard.Instance is not { } keyboard) return;
        keyboard.Open(_inputField.Value, _mode, _inputField.CharacterLimit, allowModeSwitch: true, showPlaceHolder: false, allowBackgroundClickToClose: true, closeOnSubmit: true,
            _inputField.IsPassword);
        Later.Frames(FramesUntilFieldRests, LeaveField).AddTo(this);
        mirror.Disposable = Disposable.Combine(
            keyboard.ValueProperty.Subscribe(x => _inputField.Value = x),
            keyboard.OnSubmit.Subscribe(Submit),
            keyboard.OnClose.Subscribe(_ => Later.Frames(FramesUntilFieldRests, () => mirror.Disposable = null).AddTo(this)));
    }

    /// <summary>The field must neither show a caret nor hear the keys.</summary>
    void LeaveField()
    {
        EventSystem.Instance.Select(null);
        _inputField.Deactivate();
    }

    void Submit(string text)
    {
        _inputField.Value = text;
        EventSystem.Instance.Submit(_inputField.Object);
    }
}
