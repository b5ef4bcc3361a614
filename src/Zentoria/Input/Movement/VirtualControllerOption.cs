using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input.Movement;

/// <summary>Which control over the world one walks with.</summary>
public sealed class VirtualControllerOption
{
    public const int Joystick = 0, Cross = 1, None = 2;

    static readonly AppLocal<VirtualControllerOption> instance = new(static () => new VirtualControllerOption());

    public static VirtualControllerOption Instance => instance.Value;

    public readonly IntOption ControllerMode = new("virtualControllerMode", GetDefaultControllerMode(), onlyForThisDevice: true);

    public static int GetDefaultControllerMode() => Utils.IsStandalone(true) ? None : Joystick;
}
