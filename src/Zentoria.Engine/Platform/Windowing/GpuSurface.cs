/*
 * Draws a window's frames with Skia on an OpenGL context and shows them by swapping the window's
 * buffers. TryCreate builds the context and Skia's link to it, or gives null, on which
 * WindowSurface.Create turns to the processor. Each frame then takes its canvas from Begin and
 * ends with Show. SDL makes the new context current on the calling thread, and the later OpenGL
 * calls rely on that.
 */
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>Draws with OpenGL.</summary>
sealed unsafe class GpuSurface : WindowSurface
{
    const int glRenderer = 0x1F01;
    const int glRgba8 = 0x8058;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext graphics;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    GpuSurface(SDL_Window* window, SDL_GLContextState* context, GRContext graphics, string renderer)
    {
        this.window = window;
        this.context = context;
        this.graphics = graphics;
        Renderer = renderer;
    }

    public override string Renderer { get; }

    /// <summary>Null where no usable OpenGL answers.</summary>
    public static GpuSurface? TryCreate(SDL_Window* window)
    {
        var context = SDL_GL_CreateContext(window);
        if (context == null) return null;

        var renderer = RendererName();
        // Skia also asks for EGL functions, and crashes on those that a GLX or WGL context answers.
        using var gl = renderer == null
            ? null
            : GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        var graphics = gl == null ? null : GRContext.CreateGl(gl);
        if (graphics != null) return new GpuSurface(window, context, graphics, renderer!);

        // Reached when the renderer's name, the function table or Skia's context is missing.
        // Nothing else owns the context yet, so it is freed here.
        SDL_GL_DestroyContext(context);
        return null;
    }

    public override SKCanvas Begin(int width, int height)
    {
        // While the size stays the same, the same canvas is handed out again, not cleared.
        if (surface != null && target!.Width == width && target.Height == height) return surface.Canvas;

        surface?.Dispose();
        target?.Dispose();
        // Framebuffer 0 is the window's own. OpenGL counts its rows from the bottom, hence the
        // BottomLeft origin below, without which the picture would stand on its head.
        target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, glRgba8));
        surface = SKSurface.Create(graphics, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"{Renderer} gives no canvas of {width} x {height} pixels.");
        return surface.Canvas;
    }

    public override bool Show()
    {
        // Skia queues its drawing, so it must reach OpenGL before the buffers are swapped.
        graphics.Flush();
        return SDL_GL_SwapWindow(window) && !graphics.IsAbandoned;
    }

    public override bool SetVSync(bool enabled) => SDL_GL_SetSwapInterval(enabled ? 1 : 0);

    public override void Dispose()
    {
        // Skia's objects release OpenGL resources, so they go before the context does.
        surface?.Dispose();
        target?.Dispose();
        graphics.Dispose();
        SDL_GL_DestroyContext(context);
    }

    static string? RendererName()
    {
        var getString = (delegate* unmanaged[Cdecl]<int, nint>)SDL_GL_GetProcAddress("glGetString");
        return getString == null ? null : Marshal.PtrToStringUTF8(getString(glRenderer));
    }
}
