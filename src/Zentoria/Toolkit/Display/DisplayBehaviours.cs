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

/// <summary>Gives the window the size that the player chose. Each screen has a list of its own, so what was chosen is known by its name.</summary>
public sealed class ScreenResolutionApplier : Component
{
    const string nameKey = "resolutionName";

    [Authored] bool _onlyInStandalone = true;

    protected override void OnStart()
    {
        if (_onlyInStandalone && !Utils.IsStandalone(true)) return;
        var screen = App.Current.Services.Get<IScreen>();
        var option = DisplayOptions.Instance.Resolution;
        FindAgain(option, screen.Resolutions);
        option.Property.Subscribe(index => Apply(screen, index)).AddTo(this);
        option.Property.Changes.Subscribe(index => LocalPrefs.Instance.SetString(nameKey, NameOf(screen.Resolutions, index))).AddTo(this);
    }

    static void FindAgain(IntOption option, IReadOnlyList<ScreenMode> modes)
    {
        var name = LocalPrefs.Instance.GetString(nameKey);
        if (name != "" && name != NameOf(modes, option.Value)) option.Assume(modes.Select(ScreenUtils.ToSimpleString).GetFirstIndex(name));
    }

    static void Apply(IScreen screen, int index)
    {
        var modes = screen.Resolutions;
        if (index >= 0 && index < modes.Count) screen.Resize(modes[index].Width, modes[index].Height);
    }

    static string NameOf(IReadOnlyList<ScreenMode> modes, int index) => modes.ElementAtOrDefault(index).ToSimpleString();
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
