using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Navigation;

namespace Zentoria.Interface.Keyboards;

/// <summary>A key of one of the game's own keyboards.</summary>
public abstract class KeyboardKey : BasicButton, IQuickClickHandler
{
    public VirtualKeyboard Keyboard { get; private set; } = null!;

    protected override void OnCreated() => Keyboard = GetInParents<VirtualKeyboard>()!;

    protected override void ClickAction()
    {
        KeyAction();
        Keyboard.PressKey(this);
    }

    public void Show(bool show) => Object.Active = show;

    protected abstract void KeyAction();

    /// <summary>For a key of a real keyboard, whose Enter then ends the text, or does nothing, and does not repeat the letter.</summary>
    protected void PressByKeyboard()
    {
        TriggerAction();
        var enter = Keyboard.GetKeys().FirstOrDefault(static x => x is KeyboardValidateKey { IsActiveAndEnabled: true });
        if (enter is null) UINavigator.Instance?.LeaveChoiceToPlayer();
        else UINavigator.Instance?.Select(enter.Get<IUINavigationTarget>(), fromNavigation: false, force: false);
    }
}
