using Zentoria.Dictionary.Review;
using Zentoria.Interface.Popups;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.Records;

/// <summary>Whoever has met very many words today is advised to rest, once a day.</summary>
public sealed class LearntTooMuchWarningDisplayer : Component
{
    [Authored] LearningWordsSaveDataHolder _learningWordSavedData = null!;
    [Authored] PopupBlueprint _warningPopup = null!;
    [Authored] Sprite _senseiImage = null!;
    [Authored] GameText _warningDescription = new();
    [Authored] string _wordCountStyle = "";
    [Authored] GameText _quitTheGame = new();
    [Authored] GameText _continueToPlay = new();
    [Authored] PopupBlueprint _exitGamePopup = null!;
    [Authored] GameText _exitGameDescription = new();
    [Authored] GameText _yes = new();
    [Authored] GameText _no = new();

    protected override void OnStart()
    {
        if (!GameOptions.Instance.DisplayLearntTooMuchWarning.Value) return;
        var words = _learningWordSavedData.GetNewWordsLearntTodayCount();
        if (ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning
            || !_learningWordSavedData.CanShowRestAdvicePopup()
            || words < GameOptions.Instance.NumberOfReviewPerDay.Value) return;
        _learningWordSavedData.MarkAdvicePopupAsShown();
        AdviseToRest(words);
    }

    void AdviseToRest(int words) => PopupManager.Instance!.Create(_warningPopup)
        .SetImage(_senseiImage)
        .SetDescription(_warningDescription.ToString().Replace("#VALUE", $"<style={_wordCountStyle}>{words}</style>"))
        .SetCancelButtonText(_continueToPlay)
        .SetConfirmationButtonText(_quitTheGame)
        .SetClosePopupOnConfirmation(false)
        .SetConfirmAction(AskToQuit)
        .SetClosePopupOnBackground(false)
        .Show();

    void AskToQuit() => PopupManager.Instance!.Create(_exitGamePopup)
        .SetDescription(_exitGameDescription)
        .SetCancelButtonText(_no)
        .SetConfirmationButtonText(_yes)
        .SetConfirmAction(static () => Utils.NotifyExitGame())
        .Show();
}
