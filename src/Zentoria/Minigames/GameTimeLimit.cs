using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Minigames;

/// <summary>How long a game lasts at most, and which share of that is its last stretch.</summary>
public sealed class GameTimeLimitData : DataAsset
{
    [Authored] long _timeLimitSec = 60;
    [Authored] float _warningTriggerPrc = .25f;

    public long TimeLimitSeconds => _timeLimitSec;
    public long TimeLimitMiliSeconds => _timeLimitSec * 1000;
    public int LimitRemainingTimeWarningSeconds => (int)(_warningTriggerPrc * _timeLimitSec);

    public bool IsLastStretch(int elapsedSeconds) => TimeLimitSeconds - elapsedSeconds <= LimitRemainingTimeWarningSeconds;
}

public sealed class TimeLimitGameOverTrigger : Component
{
    [Authored] GameTimeLimitData _timeLimit = null!;
    [Authored] GameClock _clock = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() =>
        _clock.ElapsedTimeMsProperty.Where(x => x > _timeLimit.TimeLimitMiliSeconds).Subscribe(_ => _events.GameOver()).AddTo(this);
}

/// <summary>The music hurries in the last stretch.</summary>
public sealed class TimeLeftWarningMusicSpeedModifier : Component
{
    const float pitch = 1.2f;

    [Authored] GameTimeLimitData _timeLimit = null!;
    [Authored] GameClock _clock = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => _clock.ElapsedTimeSecondsRoundedProperty.Select(_timeLimit.IsLastStretch).DistinctUntilChanged()
        .CombineLatest(_events.GameStateProperty, static (isLast, state) => isLast && state == GameState.Started).Subscribe(static isHurrying =>
        {
            if (isHurrying) GameMusicPlayer.Instance!.SetPitch(pitch);
            else GameMusicPlayer.Instance!.RestorePitch();
        }).AddTo(this);
}

/// <summary>Fires on every step that was earned, so on all but the first.</summary>
public sealed class TriggerOnNextStep : BaseTrigger
{
    [Authored] IntReactiveVariable _step = null!;

    protected override void OnStart() => _step.Property.Changes.Where(static x => x > 1).Subscribe(_ => Trigger()).AddTo(this);
}
