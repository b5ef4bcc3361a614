using Zentoria.Engine.Core;

namespace Zentoria.Engine.Scenes;

/// <summary>What a routine waits for.</summary>
public sealed class Wait
{
    readonly Func<bool> isOver;

    Wait(Func<bool> isOver) => this.isOver = isOver;

    internal bool IsOver => isOver();

    /// <summary>Game time.</summary>
    public static Wait Seconds(double seconds)
    {
        var time = App.Current.Time;
        var end = time.Time + seconds;
        return new Wait(() => time.Time >= end);
    }

    public static Wait Frames(int frames)
    {
        var time = App.Current.Time;
        var end = time.FrameCount + frames;
        return new Wait(() => time.FrameCount >= end);
    }

    /// <summary>Asked each frame.</summary>
    public static Wait Until(Func<bool> condition) => new(condition);
}
