using Zentoria.Engine.Core;
using static SDL.SDL3;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>The system's own message, for what must be said without a window of the game.</summary>
public static class MessageBox
{
    /// <summary>Returns when the player has read it. Where no desktop shows it, the message stands in the log.</summary>
    public static unsafe void Show(string title, string text)
    {
        Log.Warning(text);
        SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, text, null);
    }
}
