using System.Globalization;
using Zentoria.Online.Leaderboards;
using Zentoria.Story.Talks;

namespace Zentoria.Minigames.Social;

/// <summary>Lets people speak of the player's place in a ranking: <c>score raceSteps -480</c> is true from eight minutes on.</summary>
public sealed class TalkRankings : Component
{
    [Authored] LeaderboardData[] _leaderboards = [];
    [Authored] BackEndLeaderboardSaveDataHolder _savedData = null!;

    protected override void OnCreated()
    {
        StoryConditions.Instance.AnswerFor("boardScore", HasScore);
        _savedData.OnScoreUpdated.Subscribe(static _ => StoryConditions.Instance.NotifyChange()).AddTo(this);
    }

    /// <param name="wanted">A ranking and what has to be reached.</param>
    bool HasScore(string wanted) => wanted.Split(' ') is [var key, var score] && Array.Find(_leaderboards, x => x.Key == key) is { } leaderboard
        && leaderboard.IsScoreBetter(int.Parse(score, CultureInfo.InvariantCulture), _savedData.GetScore(leaderboard), inclusive: true);
}
