using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input.Pointer;

public sealed class VirtualMouseOptions : AppWide<VirtualMouseOptions>
{
    public readonly FloatOption CursorSpeedMultiplier = new("virtualMouseSpeedFactor", Utils.IsSwitch(true) ? 2 : 1);
    public readonly FloatOption ScrollSpeedMultiplier = new("virtualMouseScrollSpeedFactor", .8f);
    public readonly FloatOption CursorScaleSize = new("cursorScaleSize", 1, onlyForThisDevice: true);
}
