using Zentoria.Toolkit.Triggers;

namespace Zentoria.Online.Leaderboards;

public sealed class LeaderboardSelector : TriggerableAction
{
    [Authored] LeaderboardData _leaderboard = null!;
    [Authored] ReactiveLeaderboardVariable _currentLeaderboard = null!;

    public override void Trigger(SceneObject? source) => _currentLeaderboard.SetValue(_leaderboard);
}
