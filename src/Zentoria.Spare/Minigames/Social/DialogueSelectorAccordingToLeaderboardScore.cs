using Zentoria.Online.Leaderboards;

namespace Zentoria.Minigames.Social;

/// <summary>The score of an entry has to be beaten, in the direction of its ranking.</summary>
public sealed class DialogueSelectorAccordingToLeaderboardScore : DialogueSelectorAccordingToScore
{
    [Authored] LeaderboardData _leaderboard = null!;
    [Authored] BackEndLeaderboardSaveDataHolder _savedData = null!;

    protected override bool Matches(DialogueAndScore entry) => _leaderboard.IsScoreBetter(entry.MinScore, _savedData.GetScore(_leaderboard), inclusive: false);
}
