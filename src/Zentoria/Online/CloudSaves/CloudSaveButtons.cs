/*
 * Gives the player buttons to upload a journey, download it, or put off a conflict. A click on a
 * transfer button goes through ClickAction, perhaps a confirmation popup, then StartRequest, which
 * subscribes to what the subclass's Request starts on the shared cloud save holder. Outcomes
 * arrive on two paths: a status value goes to OnAnswer, which shows success, a popup or a refusal,
 * while an exception goes to OnEnd. The base class follows the holder's two progress flags, so a
 * transfer started elsewhere blocks these buttons as well.
 */
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Toasts;
using Zentoria.Save.Cloud;
using Zentoria.Save.Manager;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Errors;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Online.CloudSaves;

/// <summary>A button that cannot be pressed while a journey is on its way to the cloud or back.</summary>
public abstract class CloudSaveButton : BasicButton
{
    [Authored] protected BaseCloudSaveData _cloudSaveData = null!;

    protected override void OnEnabled() =>
        _cloudSaveData.IsDownloading.CombineLatest(_cloudSaveData.IsUploading, static (down, up) => !down && !up).Subscribe(Enable).AddToEnabled(this);
}

public sealed class IgnoreCloudConflictWarningButton : CloudSaveButton
{
    protected override void ClickAction() => _cloudSaveData.IgnoreConflict();
}

/// <summary>Starts a transfer, if wanted after a question, and tells what came of it.</summary>
public abstract class CloudTransferButton : CloudSaveButton
{
    const float toastSeconds = 1.5f;

    [Authored] bool _withConfirmationPopup = false;
    [Authored] GameText _confirmationText = new();
    [Authored] GameText _confirmButtonText = new();
    [Authored] GameText _cancelButtonText = new();
    [Authored] protected PopupBlueprint _popupBlueprint = null!;
    [Authored] Sprite _warning = null!;
    [Authored] GameText _successText = new();
    [Authored] GameSound? _successSound = null;
    [Authored] GameColor _successColor = null!;
    [Authored] MicroMessageBlueprint _microMessageBlueprint = null!;
    [Authored] GameText _errorText = new();
    [Authored] protected ErrorData _accountNotLinkedError = null!;
    [Authored] protected ErrorData _onlineFeatureDisabledError = null!;
    [Authored] protected ErrorData _cloudSaveDisabledError = null!;
    [Authored] protected ErrorData _unknownError = null!;

    /// <summary>
    /// Holds one subscription at a time: a new request disposes the one before it, so no late
    /// answer of an old request is shown.
    /// </summary>
    readonly SerialDisposable requestDisposable = new();

    protected abstract int ErrorCode { get; }

    protected override void OnCreated() => requestDisposable.AddTo(this);

    protected override void ClickAction()
    {
        if (_withConfirmationPopup) AskFirst();
        else StartRequest();
    }

    /// <summary>
    /// Implementations start the transfer and subscribe with OnEnd as completion handler, or
    /// failures would go unreported. StartRequest owns the subscription returned.
    /// </summary>
    protected abstract IDisposable Request();

    protected void StartRequest() => requestDisposable.Disposable = Request();

    protected void ShowSuccess() => MicroMessageManager.Instance?.Create(_microMessageBlueprint)
        .SetText(_successText).SetTextColor(_successColor.Color).SetSound(_successSound).Show(toastSeconds);

    /// <summary>
    /// For a transfer that was answered but not carried out. The reason's own text is put into this
    /// button's error sentence.
    /// </summary>
    protected void ShowRefusal(ErrorData reason) => ErrorManager.Instance.NotifyError(reason.OverrideText(ErrorText(reason.Text)));

    /// <summary>
    /// A completion without an exception shows nothing here, because OnAnswer has dealt with the
    /// result. The error is given StartRequest and not ClickAction, so starting again from there
    /// skips the confirmation question.
    /// </summary>
    protected void OnEnd(Result result)
    {
        if (result.Exception is { } error)
            ErrorManager.Instance.NotifyError(
                new BasicError(ErrorCode, ErrorText(error.Message), ShowContactSupport: true, StartRequest, ShowExitGameButton: false));
    }

    void AskFirst() => PopupManager.Instance!.Create(_popupBlueprint)
        .SetImage(_warning)
        .SetDescription(_confirmationText)
        .SetConfirmationButtonText(_confirmButtonText)
        .SetCancelButtonText(_cancelButtonText)
        .SetConfirmAction(StartRequest)
        .Show();

    /// <summary>
    /// With the text "Upload failed: #ERROR" and the reason "no answer" the player reads "Upload
    /// failed: no answer". A text without the placeholder is shown unchanged.
    /// </summary>
    string ErrorText(string reason) => _errorText.ToString().Replace("#ERROR", reason);
}

public sealed class UploadSaveFileToCloudButton : CloudTransferButton
{
    [Authored] bool _forceUpload = false;

    protected override int ErrorCode => 30;

    protected override IDisposable Request() => _cloudSaveData.UploadToTheCloud(_forceUpload).Subscribe(OnAnswer, OnEnd);

    void OnAnswer(CloudSaveUploadResult result)
    {
        // Statuses without a case of their own, UnknownError among them, end in the general error.
        if (result.Success) ShowSuccess();
        else ShowRefusal(result.Status switch
        {
            CloudSaveUploadStatus.CloudSaveDisabled => _cloudSaveDisabledError,
            CloudSaveUploadStatus.AccountNotLinked => _accountNotLinkedError,
            CloudSaveUploadStatus.OnlineFeatureDisabled => _onlineFeatureDisabledError,
            _ => _unknownError
        });
    }
}

public sealed class DownloadSaveFileFromCloudButton : CloudTransferButton
{
    [Authored] bool _forceDownload = false;
    [Authored] ErrorData _dataMalformedError = null!;
    [Authored] GameText _nothingToDownloadText = new();
    [Authored] GameText _ok = new();

    protected override int ErrorCode => 40;

    protected override IDisposable Request()
    {
        // The slot is fixed before the request starts, so the answer loads the slot that was
        // downloaded even if another has become current meanwhile.
        var slot = _cloudSaveData.GetCurrentSaveDirectory();
        return _cloudSaveData.DownloadFromTheCloud(slot, _forceDownload).Subscribe(result => OnAnswer(slot, result.Status), OnEnd);
    }

    void OnAnswer(string slot, CloudSaveDownloadStatus status)
    {
        switch (status)
        {
            case CloudSaveDownloadStatus.Ok:
                ShowSuccess();
                // The slot is loaded again so that the running game takes up the downloaded state.
                // The cloud check is left out, as the data has just come from there.
                SaveManager.Instance!.LoadSaveSlot(slot, createIfNotExisting: true, skipCloudSaveCheck: true);
                break;
            case CloudSaveDownloadStatus.NothingNewToImport:
                // Uses the blueprint of the confirmation popup, but with the confirm button
                // hidden: there is nothing to decide, only to close.
                PopupManager.Instance!.Create(_popupBlueprint).SetDescription(_nothingToDownloadText).SetCancelButtonText(_ok)
                    .SetHasConfirmButton(false).Show();
                break;
            case CloudSaveDownloadStatus.CloudSaveVersionMoreRecentThatDeviceSystemVersion:
                // The holder tells of it, and a popup of its own answers.
                break;
            default:
                // Only refusals get here. A status that is not listed shows the unknown error, so
                // one added later is still reported.
                ShowRefusal(status switch
                {
                    CloudSaveDownloadStatus.CloudSaveDisabled => _cloudSaveDisabledError,
                    CloudSaveDownloadStatus.AccountNotLinked => _accountNotLinkedError,
                    CloudSaveDownloadStatus.OnlineFeatureDisabled => _onlineFeatureDisabledError,
                    CloudSaveDownloadStatus.CloudDataMalformed => _dataMalformedError,
                    _ => _unknownError
                });
                break;
        }
    }
}
