using System.Runtime.InteropServices;

namespace Zentoria.Engine.Content.Art;

/// <summary>
/// Pixels lie outside the memory that the runtime counts. It would let those of forgotten images lie for hours, and so
/// would the C library of Linux after it.
/// </summary>
static partial class PixelMemory
{
    /// <summary>A collection beside the game, and the finalizers after it, take less.</summary>
    static readonly TimeSpan collecting = TimeSpan.FromSeconds(1);

    /// <summary>Gives the pixels back that nobody shows any more, without holding up a frame.</summary>
    public static async void Free()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        await Task.Delay(collecting).ConfigureAwait(false);
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            TrimHeap(0);
        }
        catch (TypeLoadException)
        {
            // Other C libraries give back by themselves.
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int TrimHeap(nuint keep);
}
