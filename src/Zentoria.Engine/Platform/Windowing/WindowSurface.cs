using SDL;
using SkiaSharp;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>Where the window's frames are drawn.</summary>
public abstract unsafe class WindowSurface : IDisposable
{
    /// <summary>A short name for the log: the graphics card's, or "CPU".</summary>
    public abstract string Renderer { get; }

    /// <summary>The canvas of the next frame, as large as the window's picture is now.</summary>
    public abstract SKCanvas Begin(int width, int height);

    /// <summary>Shows the frame. False when the surface was lost and has to be made anew.</summary>
    public abstract bool Show();

    /// <summary>Lets <see cref="Show"/> wait for the display. False when this surface cannot.</summary>
    public abstract bool SetVSync(bool enabled);

    public abstract void Dispose();

    internal static WindowSurface Create(SDL_Window* window, SurfaceKind kind)
    {
        if (kind == SurfaceKind.Cpu) return new CpuSurface(window);

        var gpu = GpuSurface.TryCreate(window);
        if (gpu == null) return new CpuSurface(window);
        if (kind == SurfaceKind.Gpu || !IsSoftwareRenderer(gpu.Renderer)) return gpu;

        gpu.Dispose();
        return new CpuSurface(window);
    }

    /// <summary>OpenGL computed on the processor is several times slower than drawing there directly.</summary>
    public static bool IsSoftwareRenderer(string renderer) =>
        softwareRenderers.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase));

    static readonly string[] softwareRenderers = ["llvmpipe", "softpipe", "swiftshader", "software", "swrast", "GDI Generic", "Basic Render"];
}
