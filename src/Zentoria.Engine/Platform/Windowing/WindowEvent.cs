namespace Zentoria.Engine.Platform.Windowing;

/// <summary>Something that happened to the window itself; keys, pointers and pads arrive as input devices.</summary>
public abstract record WindowEvent;

public sealed record WindowResized(int Width, int Height) : WindowEvent;

public sealed record WindowFocusChanged(bool HasFocus) : WindowEvent;

public sealed record WindowMinimizedChanged(bool IsMinimized) : WindowEvent;

/// <summary>The player asked to close the window; whoever runs the game decides what follows.</summary>
public sealed record WindowCloseRequested : WindowEvent;

public sealed record SystemLocaleChanged : WindowEvent;
