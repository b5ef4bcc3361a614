namespace Zentoria.Interface.Keyboards;

/// <summary>Changes to another layout; hidden where that is not allowed.</summary>
public sealed class KeyboardSwitchModeKey : KeyboardKey
{
    [Authored] KeyboardMode _keyboardMode = null!;

    VirtualKeyboardModeSwitcher modeSwitcher = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        modeSwitcher = GetInParents<VirtualKeyboardModeSwitcher>()!;
        modeSwitcher.AllowModeSwitch.Subscribe(Show).AddTo(this);
    }

    protected override void KeyAction() => modeSwitcher.Switch(_keyboardMode);
}
