namespace Zentoria.Toolkit.Clocks;

/// <summary>Moves a shared time while it runs. Starting it again begins anew.</summary>
public sealed class ClockUpdater : Component
{
    [Authored] TimeReactiveVariable _timerVariable = null!;
    /// <summary>How fast the clock goes; 1 is the pace of the game.</summary>
    [Authored] float _pace = 1;
    [Authored] bool _startAutomatically = false;
    [Authored] bool _decrement = false;
    [Authored] Optional<float> _initValueSeconds = default;
    /// <summary>Whoever comes back finds it where it has got, not where it began.</summary>
    [Authored] bool _keepsTime = false;

    bool isPaused;
    double rate = 1;
    double notCounted;

    /// <param name="forceInit">Also when it runs already.</param>
    public void StartClock(bool forceInit = false)
    {
        if (!isPaused && !forceInit) return;
        isPaused = false;
        Init();
    }

    /// <summary>So much faster or slower than it was made.</summary>
    public void ChangeRate(double factor) => rate = factor;

    /// <summary>Stops the clock and keeps its time.</summary>
    public void StopClock() => isPaused = true;

    protected override void OnCreated()
    {
        isPaused = !_startAutomatically;
        Init();
    }

    /// <summary>Adds the frame's time in whole milliseconds; what is left counts in the next frame.</summary>
    protected override void OnFrame()
    {
        if (isPaused) return;
        notCounted += App.Current.Time.DeltaTime * _pace * rate;
        var counted = Math.Floor(notCounted * 1000) / 1000;
        notCounted -= counted;
        _timerVariable.Increment(_decrement ? -counted : counted);
    }

    void Init()
    {
        notCounted = 0;
        if (_keepsTime && _timerVariable.Value > TimeSpan.Zero) return;
        _timerVariable.Init(_initValueSeconds.Or(0));
    }
}
