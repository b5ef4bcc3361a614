using R3;
using SkiaSharp;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>What the player sees the game on.</summary>
public interface IScreen
{
    /// <summary>The size of the picture in pixels.</summary>
    SKSizeI Size { get; }

    /// <summary>Where this frame is drawn, in pixels from the upper left corner; null while nobody can see it. Ask anew each frame.</summary>
    SKCanvas? Canvas { get; }

    Observable<WindowEvent> Events { get; }

    bool HasFocus { get; }

    bool FullScreen { get; set; }

    /// <summary>Waits for the display before each frame.</summary>
    bool VSync { get; set; }

    /// <summary>The most frames a second, or -1 for no limit of the game's own.</summary>
    int FrameLimit { get; set; }

    /// <summary>Keeps the display awake while the game is open.</summary>
    bool PreventSleep { get; set; }

    /// <summary>The sizes the display offers in full screen, smallest first.</summary>
    IReadOnlyList<ScreenMode> Resolutions { get; }

    /// <summary>What the display shows at present.</summary>
    ScreenMode Display { get; }

    /// <summary>Changes the picture's size and keeps full screen as it is.</summary>
    void Resize(int width, int height);
}
