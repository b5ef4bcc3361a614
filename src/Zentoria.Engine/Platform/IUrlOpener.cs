using SDL;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Platform;

/// <summary>Hands an address (https, mailto, file) to the program that the player's system has for it.</summary>
public interface IUrlOpener
{
    /// <summary>False when the system has nothing that opens it.</summary>
    bool Open(string url);
}

public sealed class SystemUrlOpener : IUrlOpener
{
    public bool Open(string url)
    {
        if (SDL3.SDL_OpenURL(url)) return true;
        Log.Warning($"The system could not open {url}: {SDL3.SDL_GetError()}");
        return false;
    }
}

public sealed class RecordingUrlOpener : IUrlOpener
{
    public List<string> Opened { get; } = [];

    /// <summary>Whether the system has programs for mail and the web.</summary>
    public bool CanOpen { get; set; } = true;

    public bool Open(string url)
    {
        Opened.Add(url);
        return CanOpen;
    }
}
