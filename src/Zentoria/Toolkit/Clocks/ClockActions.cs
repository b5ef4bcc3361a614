using Zentoria.Toolkit.Triggers;

namespace Zentoria.Toolkit.Clocks;

public sealed class ClockStopper : TriggerableAction
{
    public override void Trigger(SceneObject? source) => GetInParents<ClockUpdater>()!.StopClock();
}

public interface IScoreUploader
{
    void UploadScore(int score);
}

/// <summary>Hands in the whole seconds of a clock as a score.</summary>
[Requires(typeof(IScoreUploader))]
public sealed class TimeBasedScoreUploader : TriggerableAction
{
    [Authored] TimeReactiveVariable _timerVariable = null!;

    public override void Trigger(SceneObject? source) =>
        Get<IScoreUploader>()!.UploadScore((int)Math.Round(_timerVariable.Value.TotalSeconds, MidpointRounding.ToEven));
}
