using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input.Pointer;

public sealed class VirtualMouseOptions
{
    static readonly AppLocal<VirtualMouseOptions> instance = new(static () => new VirtualMouseOptions());

    public static VirtualMouseOptions Instance => instance.Value;

    public readonly FloatOption CursorSpeedMultiplier = new("virtualMouseSpeedFactor", Utils.IsSwitch(true) ? 2 : 1);
    public readonly FloatOption ScrollSpeedMultiplier = new("virtualMouseScrollSpeedFactor", .8f);
    public readonly FloatOption CursorScaleSize = new("cursorScaleSize", 1, onlyForThisDevice: true);
}

public sealed class VirtualMouseCursorSizeOptionSlider : OptionSlider
{
    protected override FloatOption Option => VirtualMouseOptions.Instance.CursorScaleSize;
}

public sealed class VirtualMouseCursorSpeedOptionSlider : OptionSlider
{
    protected override FloatOption Option => VirtualMouseOptions.Instance.CursorSpeedMultiplier;
}

public sealed class VirtualMouseScrollSpeedOptionSlider : OptionSlider
{
    protected override FloatOption Option => VirtualMouseOptions.Instance.ScrollSpeedMultiplier;
}
