namespace Zentoria.Engine.Core;

/// <summary>The clocks of the game. Game time stops at time scale 0, unscaled time does not.</summary>
public sealed class GameTime
{
    const double longestFrame = 0.25;

    double physicsRest;

    public double Time { get; private set; }
    public float DeltaTime { get; private set; }
    public double UnscaledTime { get; private set; }
    public float UnscaledDeltaTime { get; private set; }
    public float TimeScale { get; set; } = 1;
    public long FrameCount { get; private set; }
    public float FixedDeltaTime { get; set; } = 0.02f;
    public double FixedUnscaledTime { get; private set; }

    /// <summary>A frame that took longer (a breakpoint, a suspended machine) counts as a quarter of a second.</summary>
    internal void Advance(double seconds)
    {
        seconds = Math.Clamp(seconds, 0, longestFrame);
        FrameCount++;
        UnscaledDeltaTime = (float)seconds;
        UnscaledTime += seconds;
        DeltaTime = (float)(seconds * TimeScale);
        Time += seconds * TimeScale;
        physicsRest += seconds * TimeScale;
    }

    internal bool TakePhysicsStep()
    {
        if (physicsRest < FixedDeltaTime) return false;
        physicsRest -= FixedDeltaTime;
        FixedUnscaledTime = UnscaledTime;
        return true;
    }
}
