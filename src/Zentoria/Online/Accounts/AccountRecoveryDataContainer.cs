using Zentoria.Interface.Screens;
using Zentoria.Online.BackEnd;
using Zentoria.Toolkit.Errors;

namespace Zentoria.Online.Accounts;

/// <summary>Has a letter sent to whoever forgot the password.</summary>
public sealed class AccountRecoveryDataContainer : AccountForm
{
    [Authored] UIScreen _recoveryPopup = null!;
    [Authored] ErrorData _emailNotLinkedError = null!;

    protected override void Process(bool isRetry) => Ask(BackEndManager.Instance.SendAccountRecoveryEmail(Email), OnSuccess, OnError);

    void OnSuccess(DoneAnswer? answer)
    {
        if (answer is null)
        {
            TellOffline();
            return;
        }
        TellSuccess();
        _recoveryPopup.Close();
    }

    void OnError(Exception error)
    {
        switch (CodeOf(error))
        {
            case BackEndErrorCode.AccountNotFound: ShowEmailError(_emailNotLinkedError); break;
            case BackEndErrorCode.InvalidEmailAddress: ShowEmailError(_emailNotValidError); break;
            default: ErrorManager.Instance.NotifyError(error); break;
        }
    }
}
