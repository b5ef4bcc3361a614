using SDL;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Platform;

/// <summary>Hands an address (https, mailto, file) to the program that the player's system has for it.</summary>
public interface IUrlOpener
{
    void Open(string url);
}

public sealed class SystemUrlOpener : IUrlOpener
{
    public void Open(string url)
    {
        if (!SDL3.SDL_OpenURL(url)) Log.Warning($"The system could not open {url}: {SDL3.SDL_GetError()}");
    }
}

public sealed class RecordingUrlOpener : IUrlOpener
{
    public List<string> Opened { get; } = [];

    public void Open(string url) => Opened.Add(url);
}
