using Zentoria.Toolkit.Triggers;

namespace Zentoria.Toolkit.Clocks;

/// <summary>Fires when a clock passes a time, in one direction. Setting the clock anew fires nothing.</summary>
public sealed class TriggerOnClockTimeReached : BaseTrigger
{
    [Authored] TimeReactiveVariable _timerVariable = null!;
    [Authored] float _triggerTimeInSeconds = 0;
    [Authored] bool _triggerOnDescending = false;

    TimeSpan previous;

    protected override void OnStart()
    {
        _timerVariable.OnInit.Subscribe(x => previous = x).AddTo(this);
        _timerVariable.Property.Subscribe(Follow).AddTo(this);
    }

    void Follow(TimeSpan now)
    {
        var limit = TimeSpan.FromSeconds(_triggerTimeInSeconds);
        var isReached = _triggerOnDescending ? now <= limit && limit < previous : previous < limit && limit <= now;
        previous = now;
        if (isReached) Trigger();
    }
}
