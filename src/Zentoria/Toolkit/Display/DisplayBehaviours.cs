using Zentoria.Engine.Platform.Windowing;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Display;

public sealed class FrameLimiterFromOptions : Component
{
    protected override void OnStart()
    {
        var screen = App.Current.Services.Get<IScreen>();
        var options = DisplayOptions.Instance;
        options.FPS.Property.CombineLatest(options.VSyncEnabled.Property, static (fps, vsync) => (fps, vsync)).Subscribe(x =>
        {
            var paced = x.vsync && !Utils.IsMobilePlateform(true);
            screen.VSync = paced;
            screen.FrameLimit = paced ? -1 : x.fps;
        }).AddTo(this);
    }
}

public sealed class WindowedModeSwitcher : Component
{
    [Authored] bool _onlyForDesktop = true;

    protected override void OnStart()
    {
        if (!_onlyForDesktop || !Utils.IsStandalone(true)) return;
        var screen = App.Current.Services.Get<IScreen>();
        DisplayOptions.Instance.WindowedMode.Property.Subscribe(x => screen.FullScreen = !x).AddTo(this);
    }
}

public sealed class ScreenResolutionApplier : Component
{
    [Authored] bool _onlyInStandalone = true;

    protected override void OnStart()
    {
        if (_onlyInStandalone && !Utils.IsStandalone(true)) return;
        var screen = App.Current.Services.Get<IScreen>();
        DisplayOptions.Instance.Resolution.Property.Subscribe(index =>
        {
            var modes = screen.Resolutions;
            if (index >= 0 && index < modes.Count) screen.Resize(modes[index].Width, modes[index].Height);
        }).AddTo(this);
    }
}

public sealed class DeviceSleepingPreventer : Component
{
    protected override void OnStart() =>
        BatteryOptions.Instance.PreventDeviceSleeping.Property.Subscribe(static x => App.Current.Services.Get<IScreen>().PreventSleep = x).AddTo(this);
}

public static class ScreenUtils
{
    /// <summary>Not every screen tells its frequency.</summary>
    public static string ToSimpleString(this ScreenMode resolution)
    {
        var size = $"{resolution.Width}x{resolution.Height}";
        return resolution.RefreshRate < 1 ? size : $"{size} {(int)resolution.RefreshRate}Hz";
    }
}
