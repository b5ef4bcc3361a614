using static SDL.SDL3;

namespace Zentoria.Engine.Platform.Windowing;

/// <summary>Sleeps away what is left of each frame.</summary>
sealed class FramePacer
{
    ulong next;

    /// <param name="framesPerSecond">0 or less: no waiting.</param>
    public void Wait(double framesPerSecond)
    {
        if (framesPerSecond <= 0) return;

        var now = SDL_GetTicksNS();
        var frame = (ulong)(1e9 / framesPerSecond);
        // Frames keep their beat through small delays, but a long one is not made up for.
        next = next + frame > now ? Math.Min(next + frame, now + frame) : now;
        if (next > now) SDL_DelayPrecise(next - now);
    }
}
