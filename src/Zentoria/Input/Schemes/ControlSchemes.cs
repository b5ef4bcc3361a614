namespace Zentoria.Input.Schemes;

/// <summary>The names of the control schemes, as the actions assets write them.</summary>
public static class ControlSchemes
{
    public static readonly string KeyboardMouse = "Keyboard&Mouse";
    public static readonly string Gamepad = "Gamepad";
    public static readonly string Touch = "Touch";
}
