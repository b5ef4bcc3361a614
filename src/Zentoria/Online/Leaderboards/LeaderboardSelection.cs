namespace Zentoria.Online.Leaderboards;

/// <summary>The ranking that is shown.</summary>
public sealed class ReactiveLeaderboardVariable : ReactiveVariable<LeaderboardData?>;

/// <summary>Shows a ranking as soon as its scene starts.</summary>
public sealed class LeaderboardDataSetter : Component
{
    [Authored] LeaderboardData _leaderboard = null!;
    [Authored] ReactiveLeaderboardVariable _variable = null!;

    protected override void OnStart() => _variable.SetValue(_leaderboard);
}
