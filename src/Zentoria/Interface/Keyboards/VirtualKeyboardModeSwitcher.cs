namespace Zentoria.Interface.Keyboards;

/// <summary>Which layout of a keyboard is shown.</summary>
public sealed class VirtualKeyboardModeSwitcher : Component
{
    [Authored] KeyboardMode? _initMode;

    readonly ObservableValue<KeyboardMode?> _mode = new();
    readonly ObservableValue<bool> _allowModeSwitch = new(true);

    public ReadOnlyValue<KeyboardMode?> Mode => _mode;
    public ReadOnlyValue<bool> AllowModeSwitch => _allowModeSwitch;

    protected override void OnCreated()
    {
        if (_mode.Value == null) Switch(_initMode);
    }

    public void Switch(KeyboardMode? mode) => _mode.SetValue(mode);

    public void AllowSwitch(bool allow) => _allowModeSwitch.SetValue(allow);
}
