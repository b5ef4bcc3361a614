namespace Zentoria.Engine.Core;

/// <summary>The clocks of the game. Game time stops at time scale 0, unscaled time does not.</summary>
public sealed class GameTime
{
    const double longestFrame = 0.25;
    const float longestStep = 1f / 30;

    int physicsSteps;

    public double Time { get; private set; }
    public float DeltaTime { get; private set; }
    public double UnscaledTime { get; private set; }
    public float UnscaledDeltaTime { get; private set; }
    public float TimeScale { get; set; } = 1;
    public long FrameCount { get; private set; }

    /// <summary>
    /// How long a physics step of this frame is. A frame takes one, so that what walks moves in every frame, a slow frame several.
    /// </summary>
    public float FixedDeltaTime { get; private set; } = 1f / 60;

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
        physicsSteps = DeltaTime > 0 ? (int)MathF.Ceiling(DeltaTime / longestStep) : 0;
        if (physicsSteps > 0) FixedDeltaTime = DeltaTime / physicsSteps;
    }

    internal bool TakePhysicsStep()
    {
        if (physicsSteps == 0) return false;
        physicsSteps--;
        FixedUnscaledTime = UnscaledTime;
        return true;
    }
}
