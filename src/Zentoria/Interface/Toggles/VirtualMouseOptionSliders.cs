using Zentoria.Input.Pointer;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Toggles;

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
