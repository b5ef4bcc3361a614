namespace Zentoria.Engine.Core;

/// <summary>The moments of a frame that engine systems hook into, in their order.</summary>
public enum FramePhase
{
    /// <summary>Window events and focus.</summary>
    Events,
    /// <summary>Devices, actions, then pointer and submit events of the interface.</summary>
    Input,
    /// <summary>After every physics step of the components: solving and contacts.</summary>
    Physics,
    Frame,
    /// <summary>After routines, timers and frame delays.</summary>
    Timers,
    Tweens,
    LateFrame,
    /// <summary>After the "end of this frame" deliveries.</summary>
    EndOfFrame,
    /// <summary>The world.</summary>
    Draw,
    /// <summary>Layout of the interface, then its drawing over the world.</summary>
    DrawInterface,
}

/// <summary>Engine systems that run in each frame, in the order they were added.</summary>
public sealed class FrameSteps
{
    readonly SafeList<Action>[] steps = Enum.GetValues<FramePhase>().Select(_ => new SafeList<Action>()).ToArray();

    public IDisposable Add(FramePhase phase, Action step)
    {
        steps[(int)phase].Add(step);
        return R3.Disposable.Create(() => steps[(int)phase].Remove(step));
    }

    internal void Run(FramePhase phase) => steps[(int)phase].ForEach(static step => step());
}
