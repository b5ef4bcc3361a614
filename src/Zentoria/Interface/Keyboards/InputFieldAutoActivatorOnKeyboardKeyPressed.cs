using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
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
    /// <summary>What leads on up to here, as in talks. Its letter is easily pressed once too often.</summary>
    [Authored] InputActionReference? _readingAction = null;

    InputField inputField = null!;
    /// <summary>What is typed in the frame that brings the field, or another question for it, was typed before anybody saw it.</summary>
    long firstFrame;
    double shownSince;

    public bool WaitsForLetters => _onCharKeyPressed && IsMeant && inputField.IsClickableAndInteractable();

    bool IsMeant => !_onlyIfChosen || Get<IUINavigationTarget>() is { IsSelected.Value: true };

    protected override void OnCreated()
    {
        inputField = Get<InputField>()!;
        inputField.Ignores = IsReadingOn;
    }

    protected override void OnEnabled() => (firstFrame, shownSince) = (App.Current.Time.FrameCount + 1, PressGuard.Now);

    /// <summary>Something else is to be read before one writes, such as what would have been right.</summary>
    public void Restart() => shownSince = PressGuard.Now;

    protected override void OnFrame()
    {
        if (App.Current.Time.FrameCount < firstFrame || InputSystem.Instance.Keyboard is not { } keyboard || InputUtils.IsInputFieldActive() || !IsMeant) return;
        var isDeleting = _onDelKeyPressed && keyboard[Key.Backspace].WasPressedThisFrame;
        var isTyping = _onCharKeyPressed && keyboard.TypedText.Length > 0 && keyboard.TypedText.All(char.IsLetterOrDigit);
        // What is typed on a screen above belongs there.
        if (!(isDeleting || isTyping) || !inputField.IsClickableAndInteractable()) return;
        // Else Enter would also use whatever was chosen before. Choosing takes the keyboard away, so it comes first.
        UINavigator.Instance?.Select(Get<IUINavigationTarget>(), fromNavigation: false, force: true);
        inputField.Activate();
        if (isTyping) inputField.Write(keyboard.TypedText);
        else DeleteLetter();
    }

    protected override void OnLateFrame()
    {
        if (!inputField.IsInteractable()) firstFrame = App.Current.Time.FrameCount + 2;
    }

    /// <summary>Rather than beginning a text. None begins with a space.</summary>
    bool IsReadingOn(string typed) => typed.Length == 1 && (inputField.Value == "" || inputField.IsAllSelected) && (typed is " " or "\u3000" || IsByHabit());

    bool IsByHabit() => _readingAction?.Action?.Controls.Any(
        x => x is KeyControl { WasPressedThisFrame: true } && !(PressGuard.IsSeen(shownSince) && PressGuard.IsHabitOver(shownSince, x))) == true;

    void DeleteLetter()
    {
        // A proposal is not deleted as a whole.
        if (inputField.SelectsAll) inputField.CaretPosition = inputField.Value.Length;
        inputField.DeleteBack();
    }
}
