using System.Collections;
using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Analytics;

namespace Zentoria.Interface.Texts.FontFallback;

/// <summary>Reports fonts that a device lacks, as soon as anybody listens.</summary>
[Requires(typeof(OSFontsLoader))]
public sealed class OSFontLogger : Component
{
    public const string EventName = "OSFontFailed";

    const int framesAfterStart = 3;

    OSFontsLoader fontLoader = null!;

    protected override void OnCreated()
    {
        fontLoader = Get<OSFontsLoader>()!;
        fontLoader.OnFontLoadFailedEvent += OnFontFailed;
    }

    protected override void OnDestroyed() => fontLoader.OnFontLoadFailedEvent -= OnFontFailed;

    public void OnFontFailed(FontData font) => LogFailedLoadEventWhenPossible(font);

    public void LogFailedLoadEventWhenPossible(FontData fontData)
    {
        if (AnalyticsManager.Instance.IsInitAndPlatformRunning) LogFailedLoadEvent(fontData);
        else StartRoutine(LogWhenAnalyticsReady(fontData));
    }

    public IEnumerator LogWhenAnalyticsReady(FontData fontData)
    {
        yield return Wait.Until(static () => AnalyticsManager.Instance.IsInitAndPlatformRunning);
        yield return Wait.Frames(framesAfterStart);
        LogFailedLoadEvent(fontData);
    }

    public void LogFailedLoadEvent(FontData fontData) =>
        AnalyticsManager.CurrentPlatform.LogEvent(EventName, $"{fontData.Name}_{GetOSName()}");

    public string GetOSName()
    {
        var device = App.Current.Services.Get<ISystemInfo>();
        return $"{device.OperatingSystem}_{device.DeviceModel}";
    }
}
