using Zentoria.Engine.Core;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Storage;

namespace Zentoria.Engine.Platform;

/// <summary>The two sets of services an application can run with.</summary>
public static class AppServices
{
    /// <summary>What the player's machine offers. The name becomes that of the data folder.</summary>
    public static void AddDeviceServices(this App app, string applicationName)
    {
        var files = DeviceFiles.ForApplication(applicationName);
        app.Services.Add<IUrlOpener>(new SystemUrlOpener());
        app.Services.Add<IClipboard>(new SystemClipboard());
        app.Services.Add<ILocale>(new SystemLocale());
        app.Services.Add<ISystemInfo>(new DeviceInfo(files));
        app.Services.Add<IWebClient>(new HttpWebClient());
        app.Services.Add(new RandomSources());
        AddShared(app, files, TimeProvider.System, DesktopMessage.Show);
    }

    /// <summary>Services that touch nothing outside the test: read and script them through their own classes.</summary>
    public static void AddTestServices(this App app, int seed = 1)
    {
        var clock = new TestClock();
        app.Services.Add<IUrlOpener>(new RecordingUrlOpener());
        app.Services.Add<IClipboard>(new MemoryClipboard());
        app.Services.Add<ILocale>(new TestLocale());
        app.Services.Add<ISystemInfo>(new TestSystemInfo());
        app.Services.Add<IWebClient>(new ScriptedWebClient());
        app.Services.Add<IScreen>(new OffscreenWindow(1920, 1080));
        app.Services.Add<ISystemCursor>(new OffscreenCursor());
        app.Services.Add(RandomSources.Seeded(seed));
        AddShared(app, new MemoryFiles(clock), clock, static _ => { });
    }

    static void AddShared(App app, IFiles files, TimeProvider clock, Action<LocalNotification> show)
    {
        var notifications = new Notifications(show, clock);
        app.Services.Add(files);
        app.Services.Add(clock);
        app.Services.Add(new Preferences(files));
        app.Services.Add<INotifications>(notifications);
        app.Steps.Add(FramePhase.Events, notifications.ShowDue);
    }
}
