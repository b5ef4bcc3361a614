using Zentoria.Online.Leaderboards;

namespace Zentoria.Minigames.Saves;

public sealed class MinigameAndLeaderboard
{
    [Authored] public MinigameData Minigame = null!;
    [Authored] public LeaderboardData Leaderboard = null!;
}

/// <summary>Which ranking a minigame's best score belongs to.</summary>
public sealed class MinigameAndLeaderboardMappingData : DataAsset
{
    [Authored] MinigameAndLeaderboard[] _data = [];

    public IEnumerable<string> GetMinigameLeaderboardKeys() => _data.Select(static x => x.Leaderboard.Key);

    public string? GetLeaderboardKey(string minigameKey) => Array.Find(_data, x => x.Minigame.Key == minigameKey)?.Leaderboard.Key;
}
