using Zentoria.Engine.Text;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Models;
using Zentoria.Online.BackEnd;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Online.Leaderboards;

/// <summary>A ranking as it is shown.</summary>
/// <param name="TopPlayers">Best first.</param>
/// <param name="Player">The player's own row, when it is not among the best.</param>
public sealed record LeaderboardModel(string Title, string Key, Sprite? Image, IReadOnlyList<ILeaderboardEntry> TopPlayers, ILeaderboardEntry? Player)
    : ITitle, IKey, IImage
{
    public int Length => TopPlayers.Count;
}

/// <param name="Name">As markup.</param>
public sealed record LeaderboardPlayerModel(string Key, int Score, int Rank, string Name, Func<int, string> ScoreTextFormatter) : ILeaderboardEntry,
    IDisplayBackground
{
    public const string LocalKey = "player";

    const string nameless = "旅人";

    public string RankText => Rank <= 0 ? "–" : $"#{Rank}";
    public string ScoreText => Score == 0 ? new LocalizedString("Ranking/NoRank") : ScoreTextFormatter(Score);
    public bool IsPlayer => Key == LocalKey || Key == BackEndManager.Instance.PlayerId;
    public bool DisplayBackground => IsPlayer;

    public static LeaderboardPlayerModel From(LeaderboardPlayer entry, Func<int, string> formatter) =>
        From(entry, entry.Position + 1, entry.DisplayName, formatter);

    /// <param name="name">As somebody typed it.</param>
    public static LeaderboardPlayerModel From(LeaderboardPlayer entry, int rank, string? name, Func<int, string> formatter) =>
        new(entry.PlayerId ?? "", entry.StatValue, rank, ToMarkup(name), formatter);

    public static LeaderboardPlayerModel FromLocal(int score, string name, Func<int, string> formatter) => new(LocalKey, score, -1, ToMarkup(name), formatter);

    public ILeaderboardEntry CopyWithNewRank(int rank) => this with { Rank = rank };

    static string ToMarkup(string? name)
    {
        var line = string.Concat((name ?? "").Where(static x => !char.IsControl(x))).Trim();
        return line == "" ? nameless : TextMarkup.Escape(line);
    }
}

/// <summary>Says that the others are still on their way.</summary>
public sealed record NoDataLeaderboardEntry(string Name, string ScoreText, string RankText) : ILeaderboardEntry
{
    /// <summary>The key of nobody.</summary>
    public const string NoKey = "-1";

    public int Rank => 0;
    public int Score => 0;
    public string Key => NoKey;
    public bool IsPlayer => false;

    public ILeaderboardEntry CopyWithNewRank(int rank) => this;
}
