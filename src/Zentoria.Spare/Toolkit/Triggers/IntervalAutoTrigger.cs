using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Triggers;

/// <summary>Fires again and again, at even or uneven intervals.</summary>
public sealed class IntervalAutoTrigger : BaseTrigger, IMutable
{
    [Authored] float _intervalInSec = 4;
    [Authored] float _randomiser = 0;
    [Authored] bool _startDirectly = false;

    readonly SerialDisposable cycle = new();

    public bool IsMute { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        cycle.AddTo(this);
    }

    protected override void OnEnabled() => Restart();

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
        Restart();
    }

    void Restart()
    {
        if (_startDirectly) Trigger();
        WaitForNext();
    }

    void WaitForNext()
    {
        var seconds = _intervalInSec + _randomiser * App.Current.Services.Get<RandomSources>().Range(_intervalInSec / 2, _intervalInSec);
        cycle.Disposable = Later.Seconds(Math.Max(0.001, Math.Round(seconds, 3)), () =>
        {
            Trigger();
            if (IsActiveAndEnabled && !IsMute) WaitForNext();
        });
    }

    void Stop()
    {
        cycle.Disposable = null;
        Cancel();
    }
}
