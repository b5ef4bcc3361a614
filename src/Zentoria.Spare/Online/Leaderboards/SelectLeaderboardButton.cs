using Zentoria.Interface.Buttons;

namespace Zentoria.Online.Leaderboards;

public sealed class SelectLeaderboardButton : BasicButton
{
    [Authored] LeaderboardData _leaderboard = null!;
    [Authored] ReactiveLeaderboardVariable _variable = null!;

    protected override void ClickAction() => _variable.SetValue(_leaderboard);
}
