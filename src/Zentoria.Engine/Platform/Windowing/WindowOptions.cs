namespace Zentoria.Engine.Platform.Windowing;

public sealed record WindowOptions
{
    public string Title { get; init; } = "Zentoria";
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
    public bool FullScreen { get; init; }
    public SurfaceKind Surface { get; init; }
}

/// <summary>What the window's picture is drawn with.</summary>
public enum SurfaceKind
{
    /// <summary>The graphics card when there is one, else the processor.</summary>
    Automatic,
    Gpu,
    Cpu,
}
