namespace Zentoria.Online.Leaderboards;

/// <summary>Takes the scores for one ranking. They are kept on this machine.</summary>
public sealed class LeaderboardUpdater : Component
{
    [Authored] LeaderboardData _leaderboard = null!;
    [Authored] BackEndLeaderboardSaveDataHolder _leaderboardSavedData = null!;

    public void SendScoreToLeaderboard(int score) => _leaderboardSavedData.UpdateScore(_leaderboard, score);
}
