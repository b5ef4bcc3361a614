using System.Collections;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Battles;

/// <summary>Ends the test when its time is over, unless the player wants no clock.</summary>
[Requires(typeof(BattleDataContainer))]
[Requires(typeof(TestDataContainer))]
public sealed class BattleTimer : Component
{
    const double refreshDeltaSec = 0.05;

    readonly ObservableValue<float> timeLeftPrc = new();
    TestDataContainer testData = null!;
    double lastRefreshTime;
    float duration;
    bool paused;
    ReadOnlyValue<bool>? isPlayerAsked;

    /// <summary>1 when all of it is left.</summary>
    public ReadOnlyValue<float> TimeLeftPrc => timeLeftPrc;
    public float SecondsLeft => Math.Max(0, timeLeftPrc.Value) * duration;

    /// <summary>Whether the last test ended because nothing was left.</summary>
    public bool IsOver { get; private set; }

    protected override void OnCreated()
    {
        testData = Get<TestDataContainer>()!;
        Get<BattleDataContainer>()!.BattleStateProp.Changes.Subscribe(OnStateChanged).AddTo(this);
    }

    public void StartTimer()
    {
        StopRoutines();
        if (testData.CurrentTest.Value is not { } test) return;
        duration = test.GetDurationSeconds();
        StartRoutine(CountDown());
    }

    public void StopTimer()
    {
        StopRoutines();
        timeLeftPrc.SetValue(1);
    }

    public void Pause() => paused = true;

    public void Resume() => paused = false;

    /// <summary>A slip of the finger costs no time.</summary>
    public void PauseWhile(ReadOnlyValue<bool> isPlayerAsked) => this.isPlayerAsked = isPlayerAsked;

    void OnStateChanged(BattleState state)
    {
        if (state == BattleState.Introduction) IsOver = false;
        if (state == BattleState.Test) StartTimer();
        else StopTimer();
    }

    IEnumerator CountDown()
    {
        paused = IsOver = false;
        lastRefreshTime = App.Current.Time.Time;
        // All of it is left as before the test, but that may be more or fewer seconds than the last time.
        timeLeftPrc.SetValue(1, forceNotify: true);
        while (true)
        {
            Tick();
            if (timeLeftPrc.Value <= 0) break;
            yield return Wait.Seconds(refreshDeltaSec);
        }
        if (GameOptions.Instance.RemoveTimerFromBattles.Value) yield break;
        IsOver = true;
        testData.FinishTest();
    }

    void Tick()
    {
        var now = App.Current.Time.Time;
        if (!paused && isPlayerAsked?.Value != true) timeLeftPrc.SetValue(timeLeftPrc.Value - (float)(now - lastRefreshTime) / duration);
        lastRefreshTime = now;
    }
}
