using Zentoria.Interface.Buttons;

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
}
