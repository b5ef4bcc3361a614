namespace Zentoria.Toolkit.Options;

public sealed class AccessibilityOptions
{
    static readonly AppLocal<AccessibilityOptions> instance = new(static () => new AccessibilityOptions());

    public static AccessibilityOptions Instance => instance.Value;

    public readonly BoolOption LeftHandedMode = new("leftHanded", false);
    public readonly BoolOption ScreenShakeDisabled = new("screenShake", false);
    public readonly BoolOption HearingImpairedMode = new("hearingImpaired", false);
    public readonly BoolOption PauseOnUnFocus = new("pauseOnUnFocus", true);
    public readonly BoolOption DisableFlickeringEffects = new("disableFlickeringEffects", false);
    public readonly BoolOption ColorBlind = new("colorBlind", false);
}

public sealed class BatteryOptions
{
    static readonly AppLocal<BatteryOptions> instance = new(static () => new BatteryOptions());

    public static BatteryOptions Instance => instance.Value;

    public readonly BoolOption LowBatteryWarning = new("triggerBatteryWarning", false, onlyForThisDevice: true);
    public readonly BoolOption PreventDeviceSleeping = new("preventDeviceSleeping", true, onlyForThisDevice: true);
}
