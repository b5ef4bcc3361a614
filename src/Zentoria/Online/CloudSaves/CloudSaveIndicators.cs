/*
 * Shows and records what the cloud save holder is doing: a pulsing icon during transfers, a
 * glowing mark after an error, and analytics events for failures. The components only listen to
 * the holder's streams and start no transfer themselves. They subscribe in OnStart and tie the
 * subscriptions to themselves with AddTo.
 */
using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Widgets;
using Zentoria.Save.Cloud;

namespace Zentoria.Online.CloudSaves;

/// <summary>Breathes while a journey is on its way to the cloud or back.</summary>
public sealed class CloudSaveIndicatorView : WidgetWithContent
{
    const float breathSeconds = 0.6f;

    [Authored] Image _image = null!;
    [Authored] Sprite _uploadSprite = null!;
    [Authored] Sprite _importSprite = null!;
    [Authored] BaseCloudSaveData _cloudSaveData = null!;

    protected override void OnStart() =>
        _cloudSaveData.IsDownloading.CombineLatest(_cloudSaveData.IsUploading, static (down, up) => (down, up))
            .Subscribe(x => Refresh(x.down, x.up)).AddTo(this);

    void Refresh(bool isDownloading, bool isUploading)
    {
        // The old tween has no end of its own. Left alive, it would go on after the transfer and
        // compete with the next one for the same colour.
        TweenRunner.Current.KillAll(this);
        Show(isDownloading || isUploading);
        if (!IsShown()) return;
        // Upload wins if both flags are set.
        _image.Sprite = isUploading ? _uploadSprite : _importSprite;
        // The tween starts from the colour it reads, so the image is made invisible first for a
        // full breath.
        _image.Color = ColorUtils.Invisible;
        TweenRunner.Current.To(_image, static x => x.Color, static (x, color) => x.Color = color, ColorUtils.Transparent(1), breathSeconds)
            .WithTarget(this).WithLoops(Tween.Endless, LoopKind.BackAndForth);
    }
}

public sealed class CloudSaveErrorIndicatorView : GlowingMark
{
    const float fadeDuration = 1.25f;

    [Authored] BaseCloudSaveData _cloudSaveData = null!;

    protected override float FadeSeconds => fadeDuration;

    protected override void OnStart()
    {
        base.OnStart();
        _cloudSaveData.OnDownloadErrorObservable.Merge(_cloudSaveData.OnUploadErrorObservable).Subscribe(_ => Glow()).AddTo(this);
    }
}

/// <summary>Reports what the cloud could not do.</summary>
public sealed class CloudSaveIssuesLogger : Component
{
    [Authored] BaseCloudSaveData _cloudSavedData = null!;

    protected override void OnStart()
    {
        _cloudSavedData.OnUploadErrorObservable.Subscribe(static x => LogIssue("CloudUploadError", x)).AddTo(this);
        _cloudSavedData.OnDownloadErrorObservable.Subscribe(static x => LogIssue("CloudDownloadError", x)).AddTo(this);
    }

    /// <summary>
    /// Only the error's message is sent; its type and stack trace are not.
    /// </summary>
    static void LogIssue(string name, Exception error) => Toolkit.Analytics.AnalyticsManager.CurrentPlatform.LogEvent(name, error.Message);
}
