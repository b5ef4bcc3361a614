using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;
using Zentoria.Engine.Platform;
using Zentoria.Tests.Toolkit;
using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Notifications;

namespace Zentoria.Tests.Interface;

public sealed class ClickLoggerTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ClicksAreReportedByTheirKey()
    {
        var platform = new RecordingAnalytics();
        AnalyticsManager.Instance.Install(platform);
        var button = stage.Add("Button", "center", new Image(), new Button(), new ButtonClickLogger().With("key", "map"));
        var nameless = stage.Add("Nameless", "left", new Image(), new Button(), new ButtonClickLogger());
        var toggle = stage.Add("Toggle", "right", new Image(), new Toggle(), new ToggleClickLogger().With("key", "sound"));
        stage.Frames();
        stage.Click(button);
        stage.Click(nameless);
        stage.Click(toggle);
        toggle.Get<ToggleClickLogger>()!.Enabled = false;
        stage.Click(toggle);
        Assert.Equal(["ButtonClick map", "ButtonClick sound"], platform.Events);
    }

    [Fact]
    public void APlayerCanTryANotification()
    {
        var send = stage.Add("Send", "center", new Image(), new Button(),
            new SendNotificationButton().With("title", "Review").With("delaySeconds", 60).With("channel", new NotificationChannelData()));
        var cancel = stage.Add("Cancel", "left", new Image(), new Button(), new CancelAllNotificationButton());
        stage.Frames();
        stage.Click(send);
        var device = (Notifications)stage.App.Services.Get<INotifications>();
        var now = stage.App.Services.Get<TimeProvider>().GetLocalNow().DateTime;
        Assert.Equal(now.AddMinutes(1), Assert.Single(device.Entries).Notification.Time);
        stage.Click(cancel);
        Assert.Empty(device.Entries);
    }
}
