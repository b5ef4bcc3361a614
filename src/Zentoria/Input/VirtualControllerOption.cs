using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input;

/// <summary>How one walks on a touch screen: 0 with a stick, 1 with a cross, 2 without either.</summary>
public sealed class VirtualControllerOption
{
    static readonly AppLocal<VirtualControllerOption> instance = new(static () => new VirtualControllerOption());

    public static VirtualControllerOption Instance => instance.Value;

    public readonly IntOption ControllerMode = new("virtualControllerMode", Utils.IsStandalone(false) ? 2 : 0);
}
