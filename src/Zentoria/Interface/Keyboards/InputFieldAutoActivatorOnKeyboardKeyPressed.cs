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

    public bool WaitsForLetters => _onCharKeyPressed && IsMeant && inputField.IsClickableAndInteractable();

    bool IsMeant => !_onlyIfChosen || Get<IUINavigationTarget>() is { IsSelected.Value: true };

    protected override void OnCreated() => inputField = Get<InputField>()!;

    protected override void OnFrame()
    {
        if (InputSystem.Instance.Keyboard is not { } keyboard || InputUtils.IsInputFieldActive() || !IsMeant) return;
        if (_onDelKeyPressed && keyboard[Key.Backspace].WasPressedThisFrame)
            Activate(inputField is { IsAllSelected: false, Value: [.. var rest, _] } ? rest : "");
        else if (_onCharKeyPressed && keyboard.TypedText is [var typed] && char.IsLetterOrDigit(typed))
            Activate(inputField.SelectsAll || inputField.IsAllSelected ? typed.ToString() : inputField.Value + typed);
    }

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
