using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Input;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Navigation;

namespace Zentoria.Interface.Keyboards;

/// <summary>Lets the player type into a field without a click or Enter, or even without going there first.</summary>
public sealed class InputFieldAutoActivatorOnKeyboardKeyPressed : Component
{
    [Authored] bool _onCharKeyPressed = true;
    [Authored] bool _onDelKeyPressed = true;
    [Authored] bool _onlyIfChosen = false;

    InputField inputField = null!;
    /// <summary>What is typed in the frame that brings the field, or another question for it, was typed before anybody saw it.</summary>
    long firstFrame;
    double shownSince;

    public bool WaitsForLetters => _onCharKeyPressed && IsMeant && inputField.IsClickableAndInteractable();

    bool IsMeant => !_onlyIfChosen || Get<IUINavigationTarget>() is { IsSelected.Value: true };

    protected override void OnCreated() => inputField = Get<InputField>()!;

    protected override void OnEnabled()
    {
        (firstFrame, shownSince) = (App.Current.Time.FrameCount + 1, PressGuard.Now);
        inputField.Changed.Where(x => x.Length == 1 && IsReadingOn()).Subscribe(_ => inputField.Value = "").AddToEnabled(this);
    }

    protected override void OnFrame()
    {
        if (App.Current.Time.FrameCount < firstFrame || InputSystem.Instance.Keyboard is not { } keyboard || InputUtils.IsInputFieldActive() || !IsMeant) return;
        if (_onDelKeyPressed && keyboard[Key.Backspace].WasPressedThisFrame)
            Activate(inputField is { IsAllSelected: false, Value: [.. var rest, _] } ? rest : "");
        else if (_onCharKeyPressed && keyboard.TypedText is { Length: > 0 } typed && typed.All(char.IsLetterOrDigit))
            Activate(inputField.SelectsAll || inputField.IsAllSelected ? typed : inputField.Value + typed);
    }

    protected override void OnLateFrame()
    {
        if (!inputField.IsInteractable()) firstFrame = App.Current.Time.FrameCount + 2;
    }

    /// <summary>In talks a letter leads on, too, and is easily pressed once too often.</summary>
    bool IsReadingOn() => InputSystem.Instance.Keyboard?.Keys.Any(x => x.WasPressedThisFrame && PressGuard.IsTooSoon(shownSince, x)) == true;

    void Activate(string text)
    {
        // What is typed on a screen above belongs there.
        if (!inputField.IsClickableAndInteractable()) return;
        // Else Enter would also use whatever was chosen before. Choosing takes the keyboard away, so it comes first.
        UINavigator.Instance?.Select(Get<IUINavigationTarget>(), fromNavigation: false, force: true);
        inputField.Activate();
        inputField.Value = text;
        Later.Frames(1, () => inputField.CaretPosition = inputField.Value.Length).AddTo(this);
    }
}
