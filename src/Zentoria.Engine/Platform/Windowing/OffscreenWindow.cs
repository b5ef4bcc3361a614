using System.Numerics;
using R3;
using SkiaSharp;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>A screen without a window: draws into a picture, for tests and screenshots.</summary>
public sealed class OffscreenWindow(int width, int height) : IScreen, IDisposable
{
    readonly Subject<WindowEvent> events = new();
    SKSurface? surface;

    public SKSizeI Size { get; private set; } = new(width, height);

    /// <summary>Nothing is drawn while nobody looks.</summary>
    public bool IsSeen { get; set; }

    SKCanvas? IScreen.Canvas => IsSeen ? Canvas : null;

    public SKCanvas Canvas => Surface.Canvas;

    public Observable<WindowEvent> Events => events;

    public bool HasFocus { get; private set; } = true;

    public bool FullScreen { get; set; }

    public bool VSync { get; set; }

    public int FrameLimit { get; set; } = -1;

    public bool PreventSleep { get; set; }

    public IReadOnlyList<ScreenMode> Resolutions { get; init; } = [new(1280, 720, 60, 1), new(1920, 1080, 60, 1)];

    public ScreenMode Display => new(Size.Width, Size.Height, 60, 1);

    public void Resize(int width, int height)
    {
        surface?.Dispose();
        surface = null;
        Size = new SKSizeI(width, height);
        events.OnNext(new WindowResized(width, height));
    }

    /// <summary>As if the player went to another window, or came back.</summary>
    public void Focus(bool hasFocus)
    {
        HasFocus = hasFocus;
        events.OnNext(new WindowFocusChanged(hasFocus));
    }

    public SKImage Snapshot() => Surface.Snapshot();

    public void Dispose()
    {
        surface?.Dispose();
        events.Dispose();
    }

    /// <summary>Made when something draws: most tests never do.</summary>
    SKSurface Surface => surface ??= SKSurface.Create(new SKImageInfo(Size.Width, Size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
}

/// <summary>Remembers what the game wants of the system's pointer.</summary>
public sealed class OffscreenCursor : ISystemCursor
{
    public bool Visible { get; set; } = true;
    public bool Confined { get; set; }
    public SKImage? Picture { get; private set; }
    public SKPointI Hotspot { get; private set; }
    public Vector2 Position { get; private set; }

    public void SetPicture(SKImage? image, SKPointI hotspot) => (Picture, Hotspot) = (image, hotspot);

    public void MoveTo(Vector2 position) => Position = position;
}
