using Zentoria.Online.BackEnd;
using Zentoria.Online.CloudSaves;
using Zentoria.Save.Cloud;
using Zentoria.Save.Manager;
using Zentoria.Save.Versioning;
using Zentoria.Toolkit.Display;
using Zentoria.Toolkit.Errors;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Online.Accounts;

/// <summary>Takes up the journey of an account: the one on this computer, or else the copy that the server keeps.</summary>
public sealed class EmailCloudSaveLoginDataContainer : AccountFormWithPassword
{
    const int errorDuringDownloadCode = 31;

    [Authored] BackEndCredentialSaveDataHolder _credentialSavedData = null!;
    [Authored] BackEndCloudSaveDataHolder _cloudSavedData = null!;
    [Authored] BaseVersioning _saveVersioning = null!;
    [Authored] CloudSaveDownloadStatus[] _alreadyHandledErrorStatus = [];
    [Authored] ErrorData _wrongCredentialsError = null!;
    [Authored] ErrorData _emailNotLinkedError = null!;
    [Authored] ErrorData _unknownError = null!;
    [Authored] GameText _errorDuringDownloadText = new();

    static BackEndManager Server => BackEndManager.Instance;

    protected override void Process(bool isRetry)
    {
        Server.Logout();
        Ask(Server.LoginWithEmail(Email, PasswordProperty.Value), OnLoginSucceded, error => OnLoginException(error, isRetry));
    }

    void OnLoginSucceded(LoginResult? login)
    {
        if (login is null) TellOffline();
        else LoadCloudSaveDataAfterLogin();
    }

    void OnLoginException(Exception error, bool isRetry)
    {
        switch (CodeOf(error))
        {
            case BackEndErrorCode.InvalidParameters when !isRetry: Process(isRetry: true); break;
            case BackEndErrorCode.AccountNotFound: ShowEmailError(_emailNotLinkedError); break;
            case BackEndErrorCode.InvalidEmailAddress: ShowEmailError(_emailNotValidError); break;
            case BackEndErrorCode.InvalidEmailOrPassword: ShowPasswordError(_wrongCredentialsError.Text); break;
            default: ErrorManager.Instance.NotifyError(error); break;
        }
    }

    void LoadCloudSaveDataAfterLogin()
    {
        LoadingScreen.Instance?.StartLoading();
        Ask(Server.GetAccountInfo(), OnAccountInfoGot, OnErrorDuringLoadingFlow);
    }

    void OnAccountInfoGot(AccountInfo? info)
    {
        if (string.IsNullOrEmpty(info?.CustomId))
        {
            ErrorManager.Instance.NotifyError(_unknownError);
            OnLoadingFlowInterrupted();
        }
        else if (GetAlreadyExistingSaveSlotForId(info.CustomId) is { } slot) SaveManager.Instance!.LoadSaveSlot(slot);
        else GenerateNewSaveSlotAndDownloadFiles(info);
    }

    string? GetAlreadyExistingSaveSlotForId(string customId) =>
        Array.Find(SaveManager.Instance!.GetSaveSlots(), x => _credentialSavedData.ReadCustomId(x) == customId);

    void GenerateNewSaveSlotAndDownloadFiles(AccountInfo info)
    {
        if (SaveManager.Instance!.GenerateNewSaveSlot() is not { } slot)
        {
            OnErrorDuringLoadingFlow(new IOException("Cannot create a new save slot."));
            return;
        }
        var openSlot = _credentialSavedData.GetCurrentSaveDirectory();
        _saveVersioning.RefreshVersionFile(slot);
        _credentialSavedData.WriteFromAccountInfo(slot, info);
        Ask(_cloudSavedData.DownloadFromTheCloud(slot, force: true), result => OnDownloadCompleted(result, slot, openSlot), error =>
        {
            GiveUpSlot(slot, openSlot);
            OnErrorDuringLoadingFlow(error);
        });
    }

    void OnDownloadCompleted(CloudSaveDownloadResult result, string slot, string openSlot)
    {
        if (result.Success)
        {
            SaveManager.Instance!.LoadSaveSlot(slot, createIfNotExisting: false, skipCloudSaveCheck: true);
            return;
        }
        GiveUpSlot(slot, openSlot);
        if (!_alreadyHandledErrorStatus.Contains(result.Status))
        {
            var text = _errorDuringDownloadText.ToString().Replace("#ERROR", result.Status.ToString(), StringComparison.Ordinal);
            ErrorManager.Instance.NotifyError(
                new BasicError(errorDuringDownloadCode, text, ShowContactSupport: true, RetryAction: null, ShowExitGameButton: false));
        }
        OnLoadingFlowInterrupted();
    }

    /// <summary>An empty journey must not be the newest one at the next start, and the one that is open keeps its own account.</summary>
    void GiveUpSlot(string slot, string openSlot)
    {
        SaveManager.Instance!.DeleteSave(slot);
        if (openSlot == "") _credentialSavedData.Unload();
        else _credentialSavedData.Load(openSlot);
    }

    void OnErrorDuringLoadingFlow(Exception error)
    {
        ErrorManager.Instance.NotifyError(error);
        OnLoadingFlowInterrupted();
    }

    static void OnLoadingFlowInterrupted()
    {
        LoadingScreen.Instance?.StopLoading();
        Server.Logout();
    }
}
