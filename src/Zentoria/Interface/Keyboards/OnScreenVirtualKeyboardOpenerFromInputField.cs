using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;

namespace Zentoria.Interface.Keyboards;

/// <summary>Opens the game's own keyboard for a text field where the player has no other, and copies what is typed into it.</summary>
public sealed class OnScreenVirtualKeyboardOpenerFromInputField : Component
{
    const int framesUntilFieldRests = 2;

    [Authored] KeyboardMode? _mode;
    [Authored] bool _isName;

    readonly SerialDisposable mirror = new();
    InputField inputField = null!;

    protected override void OnCreated()
    {
        inputField = Get<InputField>()!;
        mirror.AddTo(this);
    }

    /// <summary>Whoever typed there and then takes a gamepad presses on a field that is selected already.</summary>
    protected override void OnEnabled() =>
        inputField.Selected.Merge(PointerClicks.Of(Object).AsUnitObservable()).Subscribe(_ => OnSelected()).AddToEnabled(this);

    protected override void OnDisabled() => mirror.Disposable = null;

    void OnSelected()
    {
        if (!OnScreenKeyboardUtils.RequireOnScreenKeyboard() || OnScreenVirtualKeyboard.Instance is not { } keyboard) return;
        keyboard.Open(inputField.Value, _mode, inputField.CharacterLimit, allowModeSwitch: true, showPlaceHolder: false, allowBackgroundClickToClose: true,
            closeOnSubmit: true,
            inputField.IsPassword, _isName);
        Later.Frames(framesUntilFieldRests, LeaveField).AddTo(this);
        mirror.Disposable = Disposable.Combine(
            keyboard.ValueProperty.Subscribe(x => inputField.Value = x),
            keyboard.OnSubmit.Subscribe(Submit),
            keyboard.OnClose.Subscribe(_ => Later.Frames(framesUntilFieldRests, () => mirror.Disposable = null).AddTo(this)));
    }

    /// <summary>The field must neither show a caret or a selection nor hear the keys.</summary>
    void LeaveField()
    {
        inputField.CaretPosition = inputField.Value.Length;
        EventSystem.Instance.Select(null);
        inputField.Deactivate();
    }

    void Submit(string text)
    {
        inputField.Value = text;
        EventSystem.Instance.Submit(inputField.Object);
    }
}
