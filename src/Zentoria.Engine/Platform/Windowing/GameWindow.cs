using R3;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>The game's window. Belongs to the thread that made it, which must be the process's first one.</summary>
public sealed unsafe class GameWindow : IScreen, IDisposable
{
    /// <summary>Frames a second while nobody can see the window.</summary>
    const double hiddenFrameRate = 20;
    const double unknownRefreshRate = 60;

    readonly SDL_Window* window;
    readonly SurfaceKind surfaceKind;
    readonly Subject<WindowEvent> events = new();
    readonly FramePacer pacer = new();
    WindowSurface surface;
    SKCanvas? frame;
    bool vSync;
    bool surfaceWaits;
    SKSizeI? sizeAfterFullScreen;

    public GameWindow(WindowOptions options)
    {
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        // Else the text that an input method composes stands in a window of the system, not in the field.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD)) throw new SdlException("Starting the window system");

        surfaceKind = options.Surface;
        window = CreateWindow(options);
        surface = WindowSurface.Create(window, surfaceKind);
        Cursor = new SystemCursor(window);
        VSync = false;
    }

    public Observable<WindowEvent> Events => events;

    public SystemCursor Cursor { get; }

    public string Renderer => surface.Renderer;

    public string Title
    {
        get => SDL_GetWindowTitle(window) ?? "";
        set => SDL_SetWindowTitle(window, value);
    }

    /// <summary>On dense displays larger than the window's own measure.</summary>
    public SKSizeI Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return new SKSizeI(width, height);
        }
    }

    /// <summary>Pixels of the picture for each unit in which the system measures windows and pointers.</summary>
    public float PixelDensity => SDL_GetWindowPixelDensity(window);

    public bool HasFocus => Has(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    public bool IsMinimized => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN);

    public bool FullScreen
    {
        get => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set
        {
            if (value == FullScreen) return;
            SDL_SetWindowFullscreen(window, value);
            SDL_SyncWindow(window);
            if (value || sizeAfterFullScreen is not { } size) return;
            sizeAfterFullScreen = null;
            Resize(size.Width, size.Height);
        }
    }

    /// <summary>Waits for the display before each frame; where it cannot, the display's refresh rate limits the frames.</summary>
    public bool VSync
    {
        get => vSync;
        set
        {
            vSync = value;
            surfaceWaits = surface.SetVSync(value) && value;
        }
    }

    public int FrameLimit { get; set; } = -1;

    public bool PreventSleep
    {
        get => !SDL_ScreenSaverEnabled();
        set
        {
            if (value) SDL_DisableScreenSaver();
            else SDL_EnableScreenSaver();
        }
    }

    public IReadOnlyList<ScreenMode> Resolutions
    {
        get
        {
            using var modes = SDL_GetFullscreenDisplayModes(SDL_GetDisplayForWindow(window));
            var found = new List<ScreenMode>();
            for (var i = 0; i < (modes?.Count ?? 0); i++) found.Add(ModeOf(modes![i]));
            return [.. found.Distinct().OrderBy(mode => mode.Width).ThenBy(mode => mode.Height).ThenBy(mode => mode.RefreshRate)];
        }
    }

    public ScreenMode Display
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode == null ? default : ModeOf(*mode);
        }
    }

    public void Resize(int width, int height)
    {
        var display = SDL_GetDisplayForWindow(window);
        var isWholeDesktop = IsWholeDesktop(display, width, height);
        SDL_DisplayMode mode;
        // With a mode of its own the system minimises the window as soon as somebody clicks on a second screen.
        if (isWholeDesktop) SDL_SetWindowFullscreenMode(window, null);
        else if (SDL_GetClosestFullscreenDisplayMode(display, width, height, 0, true, &mode)) SDL_SetWindowFullscreenMode(window, &mode);
        // The system ignores a window's own size while it fills the display.
        if (FullScreen) sizeAfterFullScreen = new SKSizeI(width, height);
        // With its frame a window of that size would stand over the edge.
        else if (isWholeDesktop) SDL_MaximizeWindow(window);
        else
        {
            // A maximised one would keep its size until the player restores it.
            if (Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)) SDL_RestoreWindow(window);
            SDL_SetWindowSize(window, (int)MathF.Round(width / PixelDensity), (int)MathF.Round(height / PixelDensity));
        }
        SDL_SyncWindow(window);
    }

    static bool IsWholeDesktop(SDL_DisplayID display, int width, int height)
    {
        var desktop = SDL_GetDesktopDisplayMode(display);
        return desktop != null && ModeOf(*desktop) is var mode && (mode.Width, mode.Height) == (width, height);
    }

    public void SetIcon(SKImage image)
    {
        using var pixels = new SdlPixels(image);
        SDL_SetWindowIcon(window, pixels.Surface);
    }

    public void Restore() => SDL_RestoreWindow(window);

    public SKCanvas? Canvas
    {
        get
        {
            if (frame != null || IsMinimized) return frame;
            var size = Size;
            frame = surface.Begin(size.Width, size.Height);
            frame.RestoreToCount(1);
            frame.ResetMatrix();
            return frame;
        }
    }

    /// <summary>Shows what was drawn, then waits until the next frame is due.</summary>
    public void ShowFrame()
    {
        if (frame != null && !surface.Show()) RenewSurface();
        frame = null;
        pacer.Wait(IsMinimized ? hiddenFrameRate : FrameRate());
    }

    public void Dispose()
    {
        Cursor.Dispose();
        surface.Dispose();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD);
        events.Dispose();
    }

    internal SDL_Window* Native => window;

    /// <summary>Tells of what happened to the window. False when the event is about something else.</summary>
    internal bool Accept(in SDL_Event e)
    {
        WindowEvent? happened = e.Type switch
        {
            SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED => new WindowResized(e.window.data1, e.window.data2),
            SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED => new WindowFocusChanged(true),
            SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST => new WindowFocusChanged(false),
            SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED => new WindowMinimizedChanged(true),
            SDL_EventType.SDL_EVENT_WINDOW_RESTORED => new WindowMinimizedChanged(false),
            SDL_EventType.SDL_EVENT_QUIT => new WindowCloseRequested(),
            SDL_EventType.SDL_EVENT_LOCALE_CHANGED => new SystemLocaleChanged(),
            _ => null,
        };
        if (happened == null) return false;
        events.OnNext(happened);
        return true;
    }

    static SDL_Window* CreateWindow(WindowOptions options)
    {
        var flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (options.FullScreen) flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        var window = options.Surface == SurfaceKind.Cpu
            ? null
            : SDL_CreateWindow(options.Title, options.Width, options.Height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        // Machines without OpenGL refuse such a window outright.
        if (window == null) window = SDL_CreateWindow(options.Title, options.Width, options.Height, flags);
        if (window == null) throw new SdlException($"Opening a window of {options.Width} x {options.Height}");
        return window;
    }

    void RenewSurface()
    {
        surface.Dispose();
        surface = WindowSurface.Create(window, surfaceKind);
        VSync = vSync;
    }

    double FrameRate()
    {
        if (vSync) return surfaceWaits ? 0 : Display.RefreshRate is > 0 and var rate ? rate : unknownRefreshRate;
        return FrameLimit;
    }

    bool Has(SDL_WindowFlags flags) => (SDL_GetWindowFlags(window) & flags) != 0;

    static ScreenMode ModeOf(SDL_DisplayMode mode)
    {
        var density = mode.pixel_density > 0 ? mode.pixel_density : 1;
        return new ScreenMode((int)(mode.w * density), (int)(mode.h * density), mode.refresh_rate_numerator, mode.refresh_rate_denominator);
    }
}
