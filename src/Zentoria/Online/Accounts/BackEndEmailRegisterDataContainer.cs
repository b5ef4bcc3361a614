using Zentoria.Interface.Screens;
using Zentoria.Online.BackEnd;
using Zentoria.Toolkit.Errors;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Online.Accounts;

/// <summary>Gives the journey's account an e-mail address and a password, so that the player finds it again elsewhere.</summary>
public sealed class BackEndEmailRegisterDataContainer : AccountFormWithPassword
{
    const int errorCode = 300;

    [Authored] bool _resetOnEnable = true;
    [Authored] BackEndCredentialSaveDataHolder _credentialSaveData = null!;
    [Authored] UIScreen _registerPopup = null!;
    [Authored] ErrorData _emailAlreadyUsedError = null!;
    [Authored] GameText _errorText = new();

    protected override void OnEnabled()
    {
        if (_resetOnEnable)
        {
            SetEmail("");
            SetPassword("");
        }
        SetProcessing(false);
    }

    protected override bool IsPasswordValid(string password) => base.IsPasswordValid(password) && password.ContainsAtLeastOneSpecialCharacter();

    protected override void Process(bool isRetry)
    {
        var (email, password) = (Email, PasswordProperty.Value);
        Ask(BackEndManager.Instance.AddEmailAndPassword(email, password, null), answer => OnRegisterSucceded(answer, email, password),
            error => OnRegisterError(error, isRetry));
    }

    void OnRegisterSucceded(DoneAnswer? answer, string email, string password)
    {
        if (answer is null)
        {
            TellOffline();
            return;
        }
        _credentialSaveData.SetEmailAndPassword(email, password);
        TellSuccess();
        _registerPopup.Close();
    }

    void OnRegisterError(Exception error, bool isRetry)
    {
        switch (CodeOf(error))
        {
            case BackEndErrorCode.InvalidParameters when !isRetry: Process(isRetry: true); break;
            case BackEndErrorCode.InvalidEmailAddress: ShowEmailError(_emailNotValidError); break;
            case BackEndErrorCode.EmailAddressNotAvailable: ShowEmailError(_emailAlreadyUsedError); break;
            case BackEndErrorCode.InvalidPassword: ShowPasswordError(PasswordNotValidText); break;
            default:
                var text = _errorText.ToString().Replace("#ERROR", error.Message, StringComparison.Ordinal);
                ErrorManager.Instance.NotifyError(new BasicError(errorCode, text, ShowContactSupport: true, RetryAction: null, ShowExitGameButton: false));
                break;
        }
    }
}
