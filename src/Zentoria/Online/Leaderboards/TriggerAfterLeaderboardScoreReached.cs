using Zentoria.Toolkit.Triggers;

namespace Zentoria.Online.Leaderboards;

public sealed class TriggerAfterLeaderboardScoreReached : BaseTrigger
{
    [Authored] LeaderboardData _leaderboard = null!;
    [Authored] int _scoreThreshold = 0;
    [Authored] bool _triggerOnStartIfCompleted = false;
    [Authored] BackEndLeaderboardSaveDataHolder _savedData = null!;

    public bool IsScoreElligible => _leaderboard.IsScoreBetter(_scoreThreshold, _savedData.GetScore(_leaderboard), inclusive: true);

    protected override void OnStart()
    {
        if (_triggerOnStartIfCompleted && IsScoreElligible) Trigger();
        else _savedData.OnScoreUpdated.Where(x => x.Leaderboard == _leaderboard).Subscribe(_ => TriggerIfElligible()).AddTo(this);
    }

    public void TriggerIfElligible()
    {
        if (IsScoreElligible) Trigger();
    }
}
