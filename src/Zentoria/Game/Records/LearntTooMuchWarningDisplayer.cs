using Zentoria.Dictionary.Review;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.Records;

/// <summary>Advises whoever has met very many words today to rest or to look at the old ones first: once a day, whenever its object appears.</summary>
public sealed class LearntTooMuchWarningDisplayer : Component
{
    [Authored] LearningWordsSaveDataHolder _learningWordSavedData = null!;
    [Authored] LearningPace _pace = null!;
    [Authored] PopupBlueprint _warningPopup = null!;
    [Authored] Sprite _senseiImage = null!;
    [Authored] GameText _warningDescription = new();
    [Authored] string _wordCountStyle = "";
    [Authored] GameText _quitTheGame = new();
    [Authored] GameText _continueToPlay = new();
    [Authored] GameText _reviewFirst = new();
    [Authored] UIScreen _reviewScreen = null!;
    [Authored] PopupBlueprint _exitGamePopup = null!;
    [Authored] GameText _exitGameDescription = new();
    [Authored] GameText _yes = new();
    [Authored] GameText _no = new();

    protected override void OnEnabled()
    {
        if (!GameOptions.Instance.DisplayLearntTooMuchWarning.Value || !_learningWordSavedData.CanShowRestAdvicePopup()) return;
        if (ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning || TutorialStatusData.Instance.IsTutorialRunning.Value) return;
        var words = _learningWordSavedData.GetNewWordsLearntTodayCount();
        if (words < GameOptions.Instance.NumberOfReviewPerDay.Value || !_pace.IsHeadFull) return;
        _learningWordSavedData.MarkAdvicePopupAsShown();
        AdviseToRest(words);
    }

    void AdviseToRest(int words)
    {
        var popup = PopupManager.Instance!.Create(_warningPopup)
            .SetImage(_senseiImage)
            .SetDescription(_warningDescription.ToString().Replace("#VALUE", $"<style={_wordCountStyle}>{words.ToCultureString()}</style>"))
            .SetCancelButtonText(_continueToPlay)
            .SetClosePopupOnBackground(false);
        if (_pace.IsDayFull || _pace.WaitingCount == 0 || (_pace.AreTodaysWordsDone && _pace.IsEnough))
            popup.SetConfirmationButtonText(_quitTheGame).SetConfirmAction(AskToQuit).Show();
        else
            popup.SetConfirmationButtonText(_reviewFirst).SetConfirmAction(_reviewScreen.Open)
                .SetHasFooterButton(true).SetFooterButtonText(_quitTheGame).SetFooterAction(AskToQuit).Show();
    }

    void AskToQuit() => PopupManager.Instance!.Create(_exitGamePopup)
        .SetDescription(_exitGameDescription)
        .SetCancelButtonText(_no)
        .SetConfirmationButtonText(_yes)
        .SetConfirmAction(static () => Utils.NotifyExitGame())
        .Show();
}
