using R3;
using SkiaSharp;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Testing;

namespace Zentoria.PlayHost;

/// <summary>A window in which only some frames are drawn: drawing takes most of the time.</summary>
sealed class GlimpsedWindow(GameWindow window) : IScreen
{
    const int framesUnseen = 40;

    int frame;

    public SKSizeI Size => window.Size;
    public SKCanvas? Canvas => frame % framesUnseen == 0 ? window.Canvas : null;
    public Observable<WindowEvent> Events => window.Events;
    public bool HasFocus => true;
    public bool FullScreen { get => window.FullScreen; set => window.FullScreen = value; }
    public bool VSync { get; set; }
    public int FrameLimit { get; set; } = -1;
    public bool PreventSleep { get; set; }
    public IReadOnlyList<ScreenMode> Resolutions => window.Resolutions;
    public ScreenMode Display => window.Display;

    public void Resize(int width, int height) => window.Resize(width, height);

    public void ShowFrame()
    {
        if (frame++ % framesUnseen == 0) window.ShowFrame();
    }

    /// <summary>Goes on until the window has the latest picture.</summary>
    public void Show(TestGame game) => game.Frames(framesUnseen);
}
