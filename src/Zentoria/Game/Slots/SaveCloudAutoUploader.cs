using Zentoria.Dictionary.Review;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Interface.SceneLoading;
using Zentoria.Online.Leaderboards;
using Zentoria.Save.Cloud;
using Zentoria.Save.Manager;
using Zentoria.Story.Quests;

namespace Zentoria.Game.Slots;

/// <summary>Copies the journey to the cloud whenever the player got on, once things are quiet.</summary>
public sealed class SaveCloudAutoUploader : Component
{
    const double throttleSec = 1.5;

    [Authored] BaseCloudSaveData _cloudSaveData = null!;
    [Authored] LearningWordsSaveDataHolder _wordsSaveData = null!;
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] BackEndLeaderboardSaveDataHolder _leaderboardSaveData = null!;

    readonly SerialDisposable uploadDisposable = new();
    readonly SerialDisposable progress = new();

    protected override void OnCreated()
    {
        uploadDisposable.AddTo(this);
        progress.AddTo(this);
    }

    protected override void OnStart()
    {
        if (!BaseCloudSaveData.IsCloudSavedImplemented) return;
        SaveManager.Instance!.OnDataLoaded.Subscribe(_ => progress.Disposable = OnProgress().QuietSeconds(throttleSec).Subscribe(_ => Upload())).AddTo(this);
    }

    Observable<Unit> OnProgress() => Observable.Merge(
        _wordsSaveData.OnDueDateChanged.AsUnitObservable(),
        _questSavedData.OnQuestCompleted.AsUnitObservable(),
        _questSavedData.OnObjectiveCompleted.AsUnitObservable(),
        _battleSavedData.OnBattleScoreUpdated.AsUnitObservable(),
        _leaderboardSaveData.OnScoreUpdated.AsUnitObservable(),
        // The first scene is the one in which the journey goes on.
        SceneLoader.Instance!.OnSceneLoaded.Skip(1).AsUnitObservable());

    void Upload()
    {
        if (_cloudSaveData.IsUploading.Value || _cloudSaveData.IsDownloading.Value || !_cloudSaveData.ShouldUploadByItself) return;
        // Those who watch the holder tell of failures; the next progress tries again.
        uploadDisposable.Disposable = _cloudSaveData.UploadToTheCloud(force: false).Subscribe(static _ => { }, static _ => { });
    }
}
