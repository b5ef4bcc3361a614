namespace Zentoria.Toolkit.Options;

public sealed class AccessibilityOptions : AppWide<AccessibilityOptions>
{
    public readonly BoolOption LeftHandedMode = new("leftHanded", false);
    public readonly BoolOption ScreenShakeDisabled = new("screenShake", false);
    public readonly BoolOption HearingImpairedMode = new("hearingImpaired", false);
    /// <summary>Nobody is asked twice.</summary>
    public readonly BoolOption WasHearingImpairedModeOffered = new("hearingImpairedOffered", false);
    public readonly BoolOption PauseOnUnFocus = new("pauseOnUnFocus", true);
    public readonly BoolOption DisableFlickeringEffects = new("disableFlickeringEffects", false);
    public readonly BoolOption ColorBlind = new("colorBlind", false);
}

public sealed class BatteryOptions : AppWide<BatteryOptions>
{
    public readonly BoolOption LowBatteryWarning = new("triggerBatteryWarning", false, onlyForThisDevice: true);
    public readonly BoolOption PreventDeviceSleeping = new("preventDeviceSleeping", true, onlyForThisDevice: true);
}
