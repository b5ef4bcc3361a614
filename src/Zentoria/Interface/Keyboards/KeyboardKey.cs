using Zentoria.Interface.Buttons;
using Zentoria.Interface.Navigation;

namespace Zentoria.Interface.Keyboards;

/// <summary>A key of one of the game's own keyboards.</summary>
public abstract class KeyboardKey : BasicButton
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

    /// <summary>For a key of a real keyboard. Enter then ends the text, and does not repeat the key.</summary>
    protected void PressByKeyboard()
    {
        TriggerAction();
        UINavigator.Instance?.UnSelectCurrentTarget();
    }
}
