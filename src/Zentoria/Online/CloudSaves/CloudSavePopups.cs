/*
 * Handles the moments when cloud saving needs the player's attention: two journeys in conflict, a
 * cloud journey from a newer game, and an upload before the game ends. The first two components
 * turn events of the cloud save holder into a screen or popup and pass the player's choice on. The
 * exit handler reacts to the game's exit event, shows a popup, uploads, and quits once a result
 * arrives.
 */
using Zentoria.Interface.Popups;
using Zentoria.Interface.Screens;
using Zentoria.Save.Cloud;
using Zentoria.Toolkit.Pause;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Online.CloudSaves;

/// <summary>Asks the player which of two journeys goes on. To leave without an answer is to decide later.</summary>
public sealed class CloudSyncConflictPopupOpener : Component
{
    [Authored] UIScreen _conflictScreen = null!;
    [Authored] BaseCloudSaveData _cloudSavedData = null!;

    protected override void OnStart()
    {
        _cloudSavedData.OnConflictSpotted.Subscribe(_ => _conflictScreen.Open()).AddTo(this);
        _cloudSavedData.OnConflictResolved.Subscribe(_ => _conflictScreen.Close()).AddTo(this);
        // Closing the screen also follows a resolved conflict. The IsInConflict check keeps that
        // from counting as putting the decision off, which relies on the holder ending the
        // conflict before it announces the resolution.
        _conflictScreen.IsInStack.Changes.Where(isOpen => !isOpen && _cloudSavedData.IsInConflict).Subscribe(_ => _cloudSavedData.IgnoreConflict()).AddTo(this);
    }
}

/// <summary>Tells that the journey in the cloud needs a newer game.</summary>
public sealed class CloudDownloadVersionConflictPopupOpener : Component
{
    [Authored] BaseCloudSaveData _cloudSaveData = null!;
    [Authored] PopupBlueprint _popup = null!;
    [Authored] Sprite _warningIcon = null!;
    [Authored] GameText _popupText = new();
    [Authored] GameText _quitGameText = new();
    [Authored] GameText _continue = new();

    protected override void OnStart() => _cloudSaveData.OnVersionCompatibilityIssue.Subscribe(x => Open(x.Cloud, x.Application)).AddTo(this);

    /// <summary>
    /// Continuing is the cancel button, so closing by cancel leaves the game running and only the
    /// confirm button ends it.
    /// </summary>
    void Open(string cloudVersion, string applicationVersion) => PopupManager.Instance!.Create(_popup)
        .SetImage(_warningIcon)
        .SetDescription(_popupText.ToString().Replace("#TARGET_VERSION", cloudVersion).Replace("#CURRENT_VERSION", applicationVersion))
        .SetCancelButtonText(_continue)
        .SetConfirmationButtonText(_quitGameText)
        .SetConfirmAction(static () => Utils.ExitGame(onlyNotify: false))
        .Show();
}

/// <summary>Takes the journey to the cloud before the game ends. Whoever cannot reach the cloud, or does not want to, does not wait.</summary>
public sealed class CloudSaveGameExiterHandler : Component
{
    [Authored] BaseCloudSaveData _cloudSavedData = null!;
    [Authored] GameText _uploadStartedText = new();
    [Authored] PopupBlueprint _errorPopup = null!;
    [Authored] Sprite _upload = null!;
    [Authored] Sprite _warning = null!;
    [Authored] GameText _errorText = new();
    [Authored] GameText _exitGameText = new();
    [Authored] GameText _returnToGameText = new();

    /// <summary>
    /// Holds whatever may still end the game: first the upload, later perhaps the wait for a
    /// conflict's answer. Clearing it calls the exit off.
    /// </summary>
    readonly SerialDisposable upload = new();
    readonly SerialDisposable waiting = new();

    protected override void OnStart()
    {
        upload.AddTo(this);
        waiting.AddTo(this);
        MainEvents.Instance.ExitGame.Subscribe(_ => UploadThenQuit()).AddTo(this);
    }

    void UploadThenQuit()
    {
        if (!_cloudSavedData.ShouldUploadByItself)
        {
            Quit();
            return;
        }
        var popup = Show(_upload, _uploadStartedText).Get<UIScreenDisplayer>()!.Screen;
        // However it is closed, the player goes on playing.
        waiting.Disposable = popup.IsInStack.Where(static x => !x).Take(1).Subscribe(_ => upload.Disposable = null);
        // An upload under way may lack the latest steps.
        upload.Disposable = _cloudSavedData.IsUploading.Where(static x => !x).Take(1)
            .Then(_ => _cloudSavedData.UploadToTheCloud(force: false))
            .Subscribe(static _ => Quit(), x => OnEnd(x, popup));
    }

    /// <summary>
    /// Runs when the upload completes or fails. A result value has already led to Quit, so what
    /// remains is a failure or an end without a result, as a conflict can cause.
    /// </summary>
    void OnEnd(Result result, UIScreen popup)
    {
        // Must come before CloseAlone. Otherwise closing the popup here would count as the player
        // going back, and that handler could clear the subscription set at the end.
        waiting.Disposable = null;
        if (result.Exception is { } error)
        {
            Show(_warning, _errorText.ToString().Replace("#ERROR", error.Message));
            return;
        }
        popup.CloseAlone();
        // The exit waits for the player's answer to the conflict and goes ahead only if the local
        // copy stays.
        if (_cloudSavedData.IsInConflict) upload.Disposable = _cloudSavedData.OnLocalCopyStays.Subscribe(static _ => Quit());
    }

    /// <summary>
    /// Serves both the waiting and the error popup. Confirming quits at once, even with the upload
    /// unfinished.
    /// </summary>
    SceneObject Show(Sprite image, string text) => PopupManager.Instance!.Create(_errorPopup)
        .SetImage(image)
        .SetDescription(text)
        .SetCancelButtonText(_returnToGameText)
        .SetConfirmationButtonText(_exitGameText)
        .SetConfirmAction(Quit)
        .Show();

    static void Quit() => Utils.ExitGame(onlyNotify: false);
}
