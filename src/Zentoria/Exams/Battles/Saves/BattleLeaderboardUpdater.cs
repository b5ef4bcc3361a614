using Zentoria.Online.Leaderboards;

namespace Zentoria.Exams.Battles.Saves;

/// <summary>Ranks the best scores of all battles together.</summary>
[Requires(typeof(LeaderboardUpdater))]
public sealed class BattleLeaderboardUpdater : Component
{
    [Authored] BattleSavedDataHolder _battleSavedData = null!;

    protected override void OnStart() => _battleSavedData.OnBattleScoreUpdated.BatchPerFrame()
        .Subscribe(_ => Get<LeaderboardUpdater>()!.SendScoreToLeaderboard(_battleSavedData.GetTotalScore())).AddTo(this);
}
