/*
 * Runs an App on its test services and checks, after the test clock has moved and one frame has
 * run, what a scheduled notification and a stored preference left behind.
 */
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;

namespace Zentoria.Engine.Tests.Platform;

public class AppServicesTests
{
    [Fact]
    public void ATestScriptsTheClockAndSeesWhatTheGameDid()
    {
        using var app = new App();
        app.AddTestServices();
        var clock = (TestClock)app.Services.Get<TimeProvider>();
        var notifications = app.Services.Get<INotifications>();
        var id = notifications.Schedule(new LocalNotification("復習", "", null, clock.Now.DateTime.AddDays(1)), "reviews");
        app.Services.Get<Preferences>().Set("level", 3);

        clock.Now += TimeSpan.FromDays(1);
        app.RunFrame(.02);
        Assert.Equal(NotificationState.Delivered, notifications.GetState(id));
        // Expects the clock's time at Set, one day before its present time.
        Assert.Equal(clock.Now.AddDays(-1).DateTime, app.Services.Get<IFiles>().GetLastWriteTime("/data/preferences.json"));
    }
}
