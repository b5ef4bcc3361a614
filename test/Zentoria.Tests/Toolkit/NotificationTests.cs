using Xunit;
using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Notifications;

namespace Zentoria.Tests.Toolkit;

public sealed class NotificationTests : IDisposable
{
    readonly NotificationChannelData channel = new();

    readonly TestGame game = new();

    public NotificationTests()
    {
        // The game has reminders of its own.
        game.Frames(3);
        foreach (var id in new[] { "smartTest", "smartTestReminder" }) NotificationManager.Instance.CancelNotification(id);
    }

    public void Dispose() => game.Dispose();

    Notifications Device => (Notifications)game.App.Services.Get<INotifications>();

    [Theory]
    [InlineData("", 371857150)]
    [InlineData("ab\0cd", 1093630535)]
    [InlineData("ab", 1093630535)]
    public void AnIdHasTheSameNumberInEveryRun(string id, int number)
    {
        Schedule(id, "text");
        Assert.Equal([number], Device.Entries.Select(static x => x.Id));
    }

    [Fact]
    public void ANotificationReplacesTheOneWithItsId()
    {
        Assert.Equal("smartTest", Schedule("smartTest", "old"));
        Assert.Equal("smartTest", Schedule("smartTest", "new"));
        var number = Schedule(null, "other");
        Assert.Equal(["new", "other"], Device.Entries.Select(static x => x.Notification.Text));
        Assert.Equal(number, Device.Entries[1].Id.ToString());
        NotificationManager.Instance.CancelNotification("smartTest");
        NotificationManager.Instance.CancelNotification("never scheduled");
        Assert.Equal(["other"], Device.Entries.Select(static x => x.Notification.Text));
    }

    [Fact]
    public void EachOpenedNotificationIsReportedOnceSomebodyListens()
    {
        Device.OpenedFrom = new OpenedNotification(7, "reviews", "first");
        Return();
        Return();
        var platform = new RecordingAnalytics();
        AnalyticsManager.Instance.Install(platform);
        game.Frames(2);
        Device.OpenedFrom = new OpenedNotification(7, "reviews", "second");
        Return();
        Assert.Equal(["LocalNotificationOpened first", "LocalNotificationOpened second"], platform.Events);
    }

    void Return()
    {
        game.Focus(false);
        game.Focus(true);
    }

    string Schedule(string? id, string text)
    {
        var manager = NotificationManager.Instance;
        return manager.Schedule(manager.CreateNotification("title", text, "", "", id), channel, new DateTime(2100, 1, 1));
    }
}
