namespace Zentoria.Toolkit.Platforms;

/// <summary>The icons that go into the package of each platform, in the sizes it asks for.</summary>
public sealed class GameIconData : DataAsset
{
    [Authored] Sprite[] _adaptativeAndroidIcons = [];
    [Authored] Sprite[] _legacyAndroidIcons = [];
    [Authored] Sprite[] _iOSMarketingIcons = [];
    [Authored] Sprite[] _iOSApplicationIcons = [];
    [Authored] Sprite[] _iOSNotificationIcons = [];
    [Authored] Sprite[] _iOSSettingsIcons = [];
    [Authored] Sprite[] _iOSSpotlightIcons = [];
    [Authored] Sprite[] _standaloneIcons = [];

    public Sprite[] GetAdaptativeAndroidIcons() => _adaptativeAndroidIcons;

    public Sprite[] GetLegacyAndroidIcons() => _legacyAndroidIcons;

    /// <summary>Android cuts the circle out of the same pictures.</summary>
    public Sprite[] GetRoundAndroidIcons() => _legacyAndroidIcons;

    public Sprite[] GetiOSMarketingIcons() => _iOSMarketingIcons;

    public Sprite[] GetiOSApplicationIcons() => _iOSApplicationIcons;

    public Sprite[] GetiOSNotificationIcons() => _iOSNotificationIcons;

    public Sprite[] GetiOSSettingsIcons() => _iOSSettingsIcons;

    public Sprite[] GetiOSSpotlightIcons() => _iOSSpotlightIcons;

    public Sprite[] GetStandaloneIcons() => _standaloneIcons;
}
