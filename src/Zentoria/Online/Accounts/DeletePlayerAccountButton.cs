using Zentoria.Interface.Buttons;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Toasts;
using Zentoria.Online.BackEnd;
using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Online.Accounts;

public sealed class DeletePlayerAccountButton : BasicButton
{
    const float messageSeconds = 1.5f;

    [Authored] GameText _confirmationText = new();
    [Authored] PopupBlueprint _confirmationPopup = null!;
    [Authored] Sprite _warningImage = null!;
    [Authored] GameSound? _deleteSound = null;
    [Authored] BackEndCredentialSaveDataHolder _playerCredentialData = null!;
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] GameText _successText = new();
    [Authored] GameColor _successColor = null!;
    [Authored] GameText _errorText = new();
    [Authored] GameColor _errorColor = null!;

    protected override void ClickAction() => PopupManager.Instance!.Create(_confirmationPopup)
        .SetDescription(_confirmationText).SetImage(_warningImage)
        .SetConfirmationButtonText(new LocalizedString("Basic/Yes")).SetCancelButtonText(new LocalizedString("Basic/Cancel"))
        .SetConfirmAction(DeletePlayerAccount).Show();

    void DeletePlayerAccount()
    {
        AnalyticsManager.CurrentPlatform.LogEvent("AskAccountDeletion", BackEndManager.Instance.PlayerId);
        BackEndManager.Instance.DeleteMasterPlayerObservable().Subscribe(OnSuccess, result =>
        {
            if (result.IsFailure) Tell(_errorText, _errorColor);
        }).AddTo(this);
    }

    void OnSuccess(DoneAnswer? answer)
    {
        if (answer is null) return;
        _playerCredentialData.ResetEmailAndPassword();
        if (_deleteSound is not null) UIButtonSoundPlayer.Instance?.PlaySound(_deleteSound);
        Tell(_successText, _successColor);
    }

    void Tell(GameText text, GameColor color) =>
        MicroMessageManager.Instance?.Create(_microMessage).SetText(text).SetTextColor(color.Color).Show(messageSeconds);
}
