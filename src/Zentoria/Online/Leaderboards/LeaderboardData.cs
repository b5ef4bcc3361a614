using Zentoria.Interface.Models;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Online.Leaderboards;

/// <summary>A ranking. A score is a whole number of points or seconds; 0 is none.</summary>
public sealed class LeaderboardData : DataAsset
{
    const int longestMinutes = 99;

    [Authored] GameText _title = new();
    [Authored] Sprite? _image = null;
    [Authored] string _key = "";
    [Authored] string _devKey = "";
    /// <summary>What has to be beaten to be ranked at all.</summary>
    [Authored] int _minScore = 0;
    [Authored] bool _isHigherScoreBest = true;
    [Authored] bool _isTimedBasedScore = false;
    [Authored] Optional<NPCLeaderboardScores> _npcScores = default;

    public string Key => Utils.IsDev ? _devKey : _key;
    public Sprite? Image => _image;
    public string GetTitle => _title.ToString() + (Utils.IsDev ? " (DEV)" : "");

    /// <summary>Brings a score into the form in which more is always better.</summary>
    public int ConvertScore(int score) => _isHigherScoreBest ? Math.Abs(score) : -Math.Abs(score);

    /// <param name="inclusive">Whether the same again is better, too.</param>
    public bool IsScoreBetter(int oldScore, int newScore, bool inclusive)
    {
        if (newScore == 0) return false;
        if (oldScore == 0) return true;
        var gain = ConvertScore(newScore).CompareTo(ConvertScore(oldScore));
        return inclusive ? gain >= 0 : gain > 0;
    }

    public bool IsScoreHighEnoughToBeRegistered(int score) => IsScoreBetter(_minScore, score, inclusive: false);

    public string FormatScore(int score) => _isTimedBasedScore ? FormatTimeInSecScore(Math.Abs(score)) : Math.Abs(score).ToCultureString();

    public static string FormatTimeInSecScore(int seconds)
    {
        var time = TimeSpan.FromSeconds(Math.Max(0, seconds));
        return time.TotalMinutes < longestMinutes
            ? $"{(int)time.TotalMinutes:D2}:{time.Seconds:D2}"
            : $"{(int)time.TotalHours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";
    }

    public string GetMinScoreText() => FormatScore(_minScore);

    public List<ILeaderboardEntry> GetNPCScores() => _npcScores.TryGet(out var people) ? people.GetLeaderboardEntries(this) : [];
}

/// <summary>One row of a ranking.</summary>
public interface ILeaderboardEntry : IRank, IRankText, IScore, IScoreText, IName, IKey
{
    ILeaderboardEntry CopyWithNewRank(int rank);

    bool IsPlayer { get; }
}

/// <summary>People of the game who are ranked among the players.</summary>
public abstract class NPCLeaderboardScores : DataAsset
{
    public abstract List<ILeaderboardEntry> GetLeaderboardEntries(LeaderboardData leaderboard);
}

public sealed class LeaderboardSettings : DataAsset
{
    [Authored] int _topResult = 10;

    /// <summary>How many ranks are shown.</summary>
    public int TopResult => _topResult;
}
