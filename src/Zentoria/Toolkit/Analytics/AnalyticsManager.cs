namespace Zentoria.Toolkit.Analytics;

/// <summary>
/// The one way to the analytics platform. The game installs none, so nothing leaves the device. Ask for
/// <see cref="CurrentPlatform"/> each time: it follows the player's wish not to be counted.
/// </summary>
public sealed class AnalyticsManager : AppWide<AnalyticsManager>
{
    IAnalyticPlatform? platform;

    public static IAnalyticPlatform CurrentPlatform => Instance.Platform;

    public IAnalyticPlatform Platform => Wanted ?? new DummyAnalyticsPlatform();

    public bool IsInitAndPlatformRunning => Wanted is { IsInitialized: true };

    IAnalyticPlatform? Wanted => platform is not null && AnalyticsOptions.Instance.AnalyticsEnabled.Value ? platform : null;

    public void Install(IAnalyticPlatform installed) => platform = installed;
}
