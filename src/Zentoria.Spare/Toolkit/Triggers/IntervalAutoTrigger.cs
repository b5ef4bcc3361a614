using System.Collections;
using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Triggers;

/// <summary>Fires again and again, at even or uneven intervals.</summary>
public sealed class IntervalAutoTrigger : BaseTrigger, IMutable
{
    const double leastSeconds = 0.001;

    [Authored] float _intervalInSec = 4;
    [Authored] float _randomiser = 0;
    [Authored] bool _startDirectly = false;

    public bool IsMute { get; private set; }

    protected override void OnEnabled() => StartRoutine(FireAgainAndAgain());

    protected override void OnDisabled() => Stop();

    public void Mute()
    {
        IsMute = true;
        Stop();
    }

    public void Unmute()
    {
        IsMute = false;
        Stop();
        if (IsActiveAndEnabled) StartRoutine(FireAgainAndAgain());
    }

    IEnumerator FireAgainAndAgain()
    {
        if (_startDirectly) Trigger();
        while (true)
        {
            var seconds = _intervalInSec + _randomiser * App.Current.Services.Get<RandomSources>().Range(_intervalInSec / 2, _intervalInSec);
            yield return Wait.Seconds(Math.Max(leastSeconds, Math.Round(seconds, 3)));
            Trigger();
        }
    }

    void Stop()
    {
        StopRoutines();
        Cancel();
    }
}
