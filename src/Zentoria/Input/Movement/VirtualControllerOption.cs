/*
 * Holds the player's choice of on-screen movement control as an integer for this device, with none
 * as the default on standalone and the joystick elsewhere.
 */
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input.Movement;

/// <summary>Which control over the world one walks with.</summary>
public sealed class VirtualControllerOption : AppWide<VirtualControllerOption>
{
    public const int Joystick = 0, Cross = 1, None = 2;

    public readonly IntOption ControllerMode = new("virtualControllerMode", GetDefaultControllerMode(), onlyForThisDevice: true);

    public static int GetDefaultControllerMode() => Utils.IsStandalone(true) ? None : Joystick;
}
