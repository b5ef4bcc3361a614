/*
 * Decides whether a slot is loaded straight from its files or after a check against the cloud.
 * LoadingProcess starts the check where a cloud holder is set and reachable; a result or an error
 * of the download then leads to OnCloudChecked, which loads the files. A conflict instead stops
 * the loading screen and waits until the local copy is chosen. Two serial disposables hold the
 * running check and the conflict subscription, so a new check replaces the former one.
 */
using Zentoria.Save.Cloud;
using Zentoria.Toolkit.Display;
using Zentoria.Toolkit.Errors;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Save.Manager;

/// <summary>Before a slot is loaded, the cloud may have a newer copy of it.</summary>
public sealed partial class SaveManager
{
    const int errorDuringLoadingGenericCode = 10;

    [Authored] BaseCloudSaveData? _cloudSaveData = null;
    [Authored] GameText _cloudSaveDownloadErrorText = new();

    readonly SerialDisposable cloudSaveDisposable = new();
    readonly SerialDisposable cloudSaveConflictDisposable = new();

    protected override void OnDestroyed()
    {
        cloudSaveDisposable.Dispose();
        cloudSaveConflictDisposable.Dispose();
        base.OnDestroyed();
    }

    void LoadingProcess(string slot, bool skipCloudSaveCheck)
    {
        if (!skipCloudSaveCheck && _cloudSaveData != null && BaseCloudSaveData.IsReachable) CheckCloud(slot, _cloudSaveData);
        else LoadExistingFiles(slot);
    }

    /// <summary>Whatever comes of it, the slot is loaded; only a conflict waits for the player.</summary>
    void CheckCloud(string slot, BaseCloudSaveData cloud)
    {
        cloud.Load(slot);
        LoadingScreen.Instance?.StartLoading();
        // Subscribed before the download starts, so that a conflict told during that call is not
        // missed.
        cloudSaveConflictDisposable.Disposable = cloud.OnConflictSpotted.Take(1).Subscribe(_ => WaitForDecision(slot, cloud));
        cloudSaveDisposable.Disposable = cloud.DownloadFromTheCloud(slot, force: false).Subscribe(
            _ => OnCloudChecked(slot),
            result =>
            {
                // A completion without an error loads nothing here, since the result before it
                // already did; otherwise the slot would be loaded twice.
                if (result.Exception is not { } error) return;
                // Being offline is passed over in silence. Other errors are shown, and the slot is
                // loaded either way.
                if (!cloud.IsOffline(error)) ReportCloudError(slot, error);
                OnCloudChecked(slot);
            });
    }

    /// <summary>Whoever takes the cloud's copy loads the slot from there.</summary>
    void WaitForDecision(string slot, BaseCloudSaveData cloud)
    {
        LoadingScreen.Instance?.StopLoading();
        // Takes the place of the subscription that led here, which is thereby disposed.
        cloudSaveConflictDisposable.Disposable = cloud.OnLocalCopyStays.Subscribe(_ => OnCloudDataConflictHandled(slot));
    }

    void OnCloudDataConflictHandled(string slot) => LoadExistingFiles(slot);

    void OnCloudChecked(string slot)
    {
        // Dropped before loading, so a late conflict cannot ask the player about a slot that is
        // already being loaded.
        cloudSaveConflictDisposable.Disposable = null;
        LoadExistingFiles(slot);
    }

    void ForgetCloudCheck()
    {
        // Null ends what is held but leaves the disposable usable for the next check; after
        // Dispose, whatever is assigned would end at once.
        cloudSaveDisposable.Disposable = null;
        cloudSaveConflictDisposable.Disposable = null;
    }

    void ReportCloudError(string slot, Exception error) => ErrorManager.Instance.NotifyError(new BasicError(
        errorDuringLoadingGenericCode,
        _cloudSaveDownloadErrorText.ToString().Replace("#ERROR", error.Message),
        ShowContactSupport: true,
        RetryAction: () => LoadSaveSlot(slot),
        ShowExitGameButton: false));
}
