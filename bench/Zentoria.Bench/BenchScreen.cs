using R3;
using SkiaSharp;
using Zentoria.Engine.Platform.Windowing;

namespace Zentoria.Bench;

/// <summary>A picture in memory that can also write down the drawing calls of a frame.</summary>
sealed class BenchScreen(int width, int height) : IScreen
{
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
    SKCanvas? recording;

    public SKSizeI Size => new(width, height);
    public SKCanvas Canvas => recording ?? surface.Canvas;
    public Observable<WindowEvent> Events => Observable.Empty<WindowEvent>();
    public bool HasFocus => true;
    public bool FullScreen { get; set; }
    public bool VSync { get; set; }
    public int FrameLimit { get; set; }
    public bool PreventSleep { get; set; }
    public IReadOnlyList<ScreenMode> Resolutions => [Display];
    public ScreenMode Display => new(width, height, 60, 1);

    public void Resize(int newWidth, int newHeight) { }

    /// <summary>The bare calls of one frame.</summary>
    public SKPicture Record(Action frame)
    {
        using var recorder = new SKPictureRecorder();
        recording = recorder.BeginRecording(SKRect.Create(width, height));
        frame();
        recording = null;
        return recorder.EndRecording();
    }

    public void Replay(SKPicture calls) => calls.Playback(surface.Canvas);
}
