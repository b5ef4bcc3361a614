using Zentoria.Online.Leaderboards;
using Zentoria.Save.Manager;

namespace Zentoria.Online.BackEnd;

/// <summary>Logs in shortly after a journey was taken up, so that the first request need not wait.</summary>
public sealed class BackEndLoginAfterSaveLoaded : Component
{
    [Authored] float _delaySec = 2;
    [Authored] bool _onlyIfHasLeaderboardScore = false;
    [Authored] BackEndLeaderboardSaveDataHolder _leaderboardSaveData = null!;

    protected override void OnStart() => SaveManager.Instance!.OnDataLoaded.DelayInSec(_delaySec).Subscribe(_ => LoginToBackEndIfNeeded()).AddTo(this);

    void LoginToBackEndIfNeeded()
    {
        if (_onlyIfHasLeaderboardScore && !_leaderboardSaveData.HasScores) return;
        // A server that cannot be reached now is tried again by the first request.
        BackEndManager.Instance.LoginIfNeeded().Subscribe(static _ => { }, static _ => { }).AddTo(this);
    }
}
