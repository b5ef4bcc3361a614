using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Toggles;

/// <summary>Switches an option of the player.</summary>
public abstract class OptionToggle : ReactiveToggle
{
    protected abstract BoolOption Option { get; }

    protected override ReadOnlyValue<bool> EnableProperty => Option.Property;

    protected override void SetEnabled(bool isEnabled) => Option.SetValue(isEnabled);
}

public sealed class ColorBlindOptionToggle : OptionToggle
{
    protected override BoolOption Option => AccessibilityOptions.Instance.ColorBlind;
}

public sealed class DisableFlickeringEffectsOptionToggle : OptionToggle
{
    protected override BoolOption Option => AccessibilityOptions.Instance.DisableFlickeringEffects;
}

public sealed class HearingImpairedModeOptionToggle : OptionToggle
{
    protected override BoolOption Option => AccessibilityOptions.Instance.HearingImpairedMode;
}

public sealed class LeftHandedModeOptionToggle : OptionToggle
{
    protected override BoolOption Option => AccessibilityOptions.Instance.LeftHandedMode;
}

public sealed class PauseOnUnfocusOptionToggle : OptionToggle
{
    protected override BoolOption Option => AccessibilityOptions.Instance.PauseOnUnFocus;
}

public sealed class ScreenShakeDisableOptionToggle : OptionToggle
{
    protected override BoolOption Option => AccessibilityOptions.Instance.ScreenShakeDisabled;
}

public sealed class LowBatteryWarningOptionToggle : OptionToggle
{
    protected override BoolOption Option => BatteryOptions.Instance.LowBatteryWarning;
}

public sealed class PreventDeviceSleepingOptionToggle : OptionToggle
{
    protected override BoolOption Option => BatteryOptions.Instance.PreventDeviceSleeping;
}

public sealed class VSyncOptionToggle : OptionToggle
{
    protected override BoolOption Option => DisplayOptions.Instance.VSyncEnabled;
}

public sealed class WindowedModeOptionToggle : OptionToggle
{
    protected override BoolOption Option => DisplayOptions.Instance.WindowedMode;
}
