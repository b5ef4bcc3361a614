using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Toolkit.Analytics;

namespace Zentoria.Tests.Toolkit;

public sealed class AnalyticsTests : IDisposable
{
    readonly App app = new();

    public AnalyticsTests() => app.PrepareForTest();

    public void Dispose() => app.Dispose();

    [Fact]
    public void NothingIsReportedWithoutAPlatformOrAgainstThePlayersWish()
    {
        Assert.False(AnalyticsManager.Instance.IsInitAndPlatformRunning);
        AnalyticsManager.CurrentPlatform.LogEvent("lost");

        var platform = new RecordingAnalytics();
        AnalyticsManager.Instance.Install(platform);
        AnalyticsManager.CurrentPlatform.LogEvent("Battle", "first", success: true);
        AnalyticsOptions.Instance.AnalyticsEnabled.Value = false;
        AnalyticsManager.CurrentPlatform.LogEvent("secret");
        Assert.False(AnalyticsManager.Instance.IsInitAndPlatformRunning);
        Assert.Equal(["Battle first True"], platform.Events);
    }

    [Fact]
    public void ReportsCanBeFollowedInTheLog()
    {
        using var game = new AuthoredGame();
        var telemetry = game.Add("Telemetry", """<TelemetryInitializer /><TelemetryPlatform /><Object name="Extra"><TelemetryOnlyObject /></Object>""");
        Assert.Empty(telemetry.Children);
        var lines = new List<string>();
        using var _ = Log.Messages.Subscribe(x => lines.Add(x.Text));
        AnalyticsManager.Instance.Install(telemetry.Get<TelemetryPlatform>()!);
        var platform = AnalyticsManager.CurrentPlatform;
        platform.LogEvent("SmartTest");
        platform.LogEvent("Battle", "first", success: true);
        platform.SetCustomKey("Scene", "town");
        game.Frames();
        Assert.Equal(
        [
            "[Analytics] Telemetry (init: False) Event: SmartTest",
            "[Analytics] Telemetry (init: False) Event: Battle [first success: True]",
            "[Analytics] Log Telemetry custom key: Scene [town]",
        ], lines);
    }
}

public sealed class RecordingAnalytics : IAnalyticPlatform
{
    public List<string> Events { get; } = [];
    public Dictionary<string, string> Keys { get; } = [];
    public bool IsInitialized => true;
    public string Name => "Recording";

    public void SetCustomKey(string key, string value) => Keys[key] = value;

    public void LogException(Exception exception) => Events.Add(exception.Message);

    public void LogEvent(string eventName) => Events.Add(eventName);

    public void LogEvent(string eventName, string value) => Events.Add($"{eventName} {value}");

    public void LogEvent(string eventName, long value) => Events.Add($"{eventName} {value}");

    public void LogEvent(string eventName, string value, bool success) => Events.Add($"{eventName} {value} {success}");
}
