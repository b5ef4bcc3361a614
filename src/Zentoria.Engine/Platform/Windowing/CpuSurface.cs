using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>Draws straight into the window's own pixels.</summary>
sealed unsafe class CpuSurface : WindowSurface
{
    readonly SDL_Window* window;
    SKSurface? surface;
    nint pixels;
    SKSizeI size;

    public CpuSurface(SDL_Window* window)
    {
        this.window = window;
        // Without this SDL copies every frame through a texture of its own, which costs more than drawing it.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    }

    public override string Renderer => "CPU";

    public override SKCanvas Begin(int width, int height)
    {
        // SDL replaces the pixels whenever the window's size changes; otherwise this call only returns them.
        var target = SDL_GetWindowSurface(window);
        if (target == null) throw new SdlException("Getting the window's pixels");
        if (surface != null && target->pixels == pixels && target->w == size.Width && target->h == size.Height) return surface.Canvas;

        surface?.Dispose();
        pixels = target->pixels;
        size = new SKSizeI(target->w, target->h);
        surface = SKSurface.Create(new SKImageInfo(target->w, target->h, ColorType(target->format), SKAlphaType.Premul), pixels, target->pitch)
            ?? throw new InvalidOperationException($"No canvas could be made for a window of {target->w} x {target->h} pixels.");
        return surface.Canvas;
    }

    public override bool Show()
    {
        surface?.Flush();
        // Fails for a moment while the window changes its size; the next frame gets new pixels.
        SDL_UpdateWindowSurface(window);
        return true;
    }

    public override bool SetVSync(bool enabled) => SDL_SetWindowSurfaceVSync(window, enabled ? 1 : 0);

    public override void Dispose()
    {
        surface?.Dispose();
        surface = null;
        SDL_DestroyWindowSurface(window);
    }

    static SKColorType ColorType(SDL_PixelFormat format) => format switch
    {
        SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888 => SKColorType.Bgra8888,
        SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 => SKColorType.Rgba8888,
        SDL_PixelFormat.SDL_PIXELFORMAT_RGB565 => SKColorType.Rgb565,
        _ => throw new NotSupportedException($"The display's pixel format {format} cannot be drawn to. Use a display with 24 or 32 bits a pixel."),
    };
}
