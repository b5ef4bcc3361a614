using Zentoria.Toolkit.Errors;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Popups;

/// <summary>Shows the player what went wrong, and what can be done about it.</summary>
public sealed class ErrorPopupDisplayer : Component
{
    static readonly string rule = new('-', 32);

    [Authored] PopupBlueprint _popupBlueprint = null!;
    [Authored] Sprite? _errorSprite = null;
    [Authored] GameText _ok = new();
    [Authored] GameText _retryText = new();
    [Authored] GameText _contactSupportText = new();
    [Authored] GameText _exitGameButtonText = new();
    [Authored] StaticDataHolder<string> _supportEmail = null!;
    [Authored] GameText _emailBodyText = new();

    protected override void OnStart() => ErrorManager.Instance.OnError.Subscribe(DisplayErrorPopup).AddTo(this);

    public void DisplayErrorPopup(IError error)
    {
        if (PopupManager.Instance is not { } manager) return;
        var popup = manager.Create(_popupBlueprint)
            .SetImage(_errorSprite)
            .SetDescription(error.Text)
            .SetCancelButtonText(_ok)
            .SetHasConfirmButton(error.AllowRetry)
            .SetConfirmationButtonText(_retryText)
            .SetConfirmAction(error.RetryAction)
            .SetHasFooterButton(error.ShowContactSupport && _supportEmail.Value != "")
            .SetFooterButtonText(_contactSupportText)
            .SetFooterAction(() => ShowContactSupportEmail(error));
        if (error.ShowExitGameButton) popup.SetCancelButtonText(_exitGameButtonText).SetCancelAction(static () => Utils.ExitGame(false));
        popup.Show();
    }

    public void ShowContactSupportEmail(IError error) => SupportMail.Open(_supportEmail.Value, GetEmailSubject(error), GetEmailBody(error));

    public string GetEmailSubject(IError error) => "Zentoria Error Report";

    public string GetEmailBody(IError error) => string.Join('\n',
        [_emailBodyText, "", "", "", "", "", rule, $"Error Code: {error.Code}", $"Error Message: {error.Text}", rule, ""]);
}
