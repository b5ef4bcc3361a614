using System.Collections;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Battles;

/// <summary>Ends the test when its time is over, unless the player wants no clock.</summary>
[Requires(typeof(BattleDataContainer))]
[Requires(typeof(TestDataContainer))]
public sealed class BattleTimer : Component
{
    const double RefreshDeltaSec = 0.05;

    readonly ObservableValue<float> _timeLeftPrc = new();
    TestDataContainer _testData = null!;
    double _lastRefreshTime;
    float duration;
    bool _paused;

    /// <summary>1 when all of it is left.</summary>
    public ReadOnlyValue<float> TimeLeftPrc => _timeLeftPrc;
    public float SecondsLeft => Math.Max(0, _timeLeftPrc.Value) * duration;

    /// <summary>Whether the last test ended because nothing was left.</summary>
    public bool IsOver { get; private set; }

    protected override void OnCreated()
    {
        _testData = Get<TestDataContainer>()!;
        Get<BattleDataContainer>()!.BattleStateProp.Changes.Subscribe(OnStateChanged).AddTo(this);
    }

    public void StartTimer()
    {
        StopRoutines();
        if (_testData.CurrentTest.Value is not { } test) return;
        duration = test.GetDurationSeconds();
        StartRoutine(CountDown());
    }

    public void StopTimer()
    {
        StopRoutines();
        _timeLeftPrc.SetValue(1);
    }

    public void Pause() => _paused = true;

    public void Resume() => _paused = false;

    void OnStateChanged(BattleState state)
    {
        if (state == BattleState.Test) StartTimer();
        else StopTimer();
    }

    IEnumerator CountDown()
    {
        _paused = IsOver = false;
        _lastRefreshTime = App.Current.Time.Time;
        _timeLeftPrc.SetValue(1);
        while (true)
        {
            Tick();
            if (_timeLeftPrc.Value <= 0) break;
            yield return Wait.Seconds(RefreshDeltaSec);
        }
        if (GameOptions.Instance.RemoveTimerFromBattles.Value) yield break;
        IsOver = true;
        _testData.FinishTest();
    }

    void Tick()
    {
        var now = App.Current.Time.Time;
        if (!_paused) _timeLeftPrc.SetValue(_timeLeftPrc.Value - (float)(now - _lastRefreshTime) / duration);
        _lastRefreshTime = now;
    }
}
