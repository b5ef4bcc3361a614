namespace Zentoria.Interface.Keyboards;

/// <summary>Changes to another layout; hidden where that is not allowed.</summary>
public sealed class KeyboardSwitchModeKey : KeyboardKey
{
    [Authored] KeyboardMode _keyboardMode = null!;

    VirtualKeyboardModeSwitcher _modeSwitcher = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        _modeSwitcher = GetInParents<VirtualKeyboardModeSwitcher>()!;
        _modeSwitcher.AllowModeSwitch.Subscribe(Show).AddTo(this);
    }

    protected override void KeyAction() => _modeSwitcher.Switch(_keyboardMode);
}
