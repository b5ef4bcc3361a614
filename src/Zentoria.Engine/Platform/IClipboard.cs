using SDL;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Platform;

public interface IClipboard
{
    /// <summary>Empty when the clipboard holds no text.</summary>
    string Text { get; set; }
}

/// <summary>Works once a window exists.</summary>
public sealed class SystemClipboard : IClipboard
{
    public string Text
    {
        get => SDL3.SDL_GetClipboardText() ?? "";
        set
        {
            if (!SDL3.SDL_SetClipboardText(value)) Log.Warning($"The text could not be copied: {SDL3.SDL_GetError()}");
        }
    }
}

public sealed class MemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
