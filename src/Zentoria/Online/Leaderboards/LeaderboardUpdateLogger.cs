using Zentoria.Online.BackEnd;
using Zentoria.Toolkit.Analytics;

namespace Zentoria.Online.Leaderboards;

public sealed class LeaderboardUpdateLogger : Component
{
    protected override void OnStart() => BackEndManager.Instance.OnLeaderboardUpdatedError.Subscribe(static error =>
        AnalyticsManager.CurrentPlatform.LogEvent("LeaderboardUpdateFail", error.CodeName)).AddTo(this);
}
