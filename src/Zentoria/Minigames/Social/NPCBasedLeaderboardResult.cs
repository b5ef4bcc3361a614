using Zentoria.Interface.Texts;
using Zentoria.Online.Leaderboards;
using Zentoria.World.Characters;
using Zentoria.World.Skins;

namespace Zentoria.Minigames.Social;

public sealed class NPCAndScore
{
    [Authored] public NPCData Npc = null!;
    /// <summary>The higher the better, so times are negative.</summary>
    [Authored] public int Score = 0;
}

/// <summary>People of the story with the scores they have always had.</summary>
public sealed class NPCBasedLeaderboardResult : NPCLeaderboardScores
{
    [Authored] NPCAndScore[] _scores = [];
    [Authored] string _npcNameTextStyle = "NPC";

    /// <summary>The people with their scores, without the rival while she has no name.</summary>
    public override List<ILeaderboardEntry> GetLeaderboardEntries(LeaderboardData leaderboard) =>
        [.. _scores.Where(static x => x.Npc.DisplayName != "")
            .Select(x => new NPCLeaderboardEntryModel(x.Score, -1, x.Npc.DisplayName.ToString().WithStyle(_npcNameTextStyle), x.Npc.GetSkin(),
                leaderboard.FormatScore))];
}

public sealed record NPCLeaderboardEntryModel(int Score, int Rank, string Name, CharacterSkin? Character2DSkin, Func<int, string> ScoreTextFormatter)
    : ILeaderboardEntry, ICharacter2DSkin
{
    public bool IsPlayer => false;
    public string RankText => $"#{Rank}";
    public string ScoreText => ScoreTextFormatter(Score);
    public string Key => "NPC";

    public ILeaderboardEntry CopyWithNewRank(int rank) => this with { Rank = rank };
}
