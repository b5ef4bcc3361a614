namespace Zentoria.Interface.Keyboards;

/// <summary>Which layout of a keyboard is shown.</summary>
public sealed class VirtualKeyboardModeSwitcher : Component
{
    [Authored] KeyboardMode? _initMode;

    readonly ObservableValue<KeyboardMode?> mode = new();
    readonly ObservableValue<bool> allowModeSwitch = new(true);

    public ReadOnlyValue<KeyboardMode?> Mode => mode;
    public ReadOnlyValue<bool> AllowModeSwitch => allowModeSwitch;

    protected override void OnCreated()
    {
        if (mode.Value == null) Switch(_initMode);
    }

    public void Switch(KeyboardMode? mode) => this.mode.SetValue(mode);

    public void AllowSwitch(bool allow) => allowModeSwitch.SetValue(allow);
}
