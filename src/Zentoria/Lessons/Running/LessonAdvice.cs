using System.Globalization;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Review;
using Zentoria.Exams.Reviews;
using Zentoria.Interface.Features;
using Zentoria.Interface.Popups;
using Zentoria.Interface.Screens;
using Zentoria.Save.Player;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Lessons.Running;

/// <summary>
/// What teachers say before new words: that old ones wait, or that this is enough for a day. One of them says so once a day, whatever the
/// player answers and however often the game is left: whoever wants new words gets them.
/// </summary>
[Requires(typeof(ReviewStarter))]
public sealed class LessonAdvice : Component
{
    const string quietUntil = "noAdviceUntil";

    [Authored] LearningPace _pace = null!;
    [Authored] PopupBlueprint _popup = null!;
    [Authored] Sprite _picture = null!;
    [Authored] GameText _wordsWait = new();
    [Authored] GameText _othersWait = new();
    [Authored] GameText _enough = new();
    [Authored] GameText _stillYoung = new();
    [Authored] GameText _review = new();
    [Authored] GameText _tomorrow = new();
    [Authored] GameText _newWords = new();
    [Authored] GameText _battle = new();
    [Authored] UIScreen _battles = null!;
    [Authored] JsonStringDictionarySavedData _savedTexts = null!;

    bool IsQuiet => DateTime.TryParse(_savedTexts.Get(quietUntil), CultureInfo.InvariantCulture, out var until) && Now < until;

    static DateTime Now => App.Current.Services.Get<TimeProvider>().GetLocalNow().DateTime;

    /// <summary>Begins the lesson, at once or when the player has decided so.</summary>
    public void Before(LessonData lesson, Action begin)
    {
        var advice = IsNeeded(lesson) ? _pace.Advice : PaceAdvice.GoOn;
        if (advice == PaceAdvice.GoOn)
        {
            begin();
            return;
        }
        _savedTexts.Set(quietUntil, Now.Date.AddDays(1).ToString("s", CultureInfo.InvariantCulture), save: true);
        if (advice == PaceAdvice.OldWordsFirst) OfferReview(begin);
        else AdviseToStop(advice == PaceAdvice.EnoughForToday ? _enough : _stillYoung, begin);
    }

    bool IsNeeded(LessonData lesson) =>
        lesson is WordLessonData && !GameOptions.Instance.SkipLessons.Value && GameOptions.Instance.DisplayLearntTooMuchWarning.Value
        && !IsQuiet && IsUnlocked("review") && !StoryConditions.Instance.IsTrue(["lesson", lesson.Key]);

    static bool IsUnlocked(string feature) => FeaturesUnlockedAccessor.Instance?.IsUnlocked(feature) == true;

    void OfferReview(Action begin) => Advise(begin)
        .SetDescription((_pace.AreTodaysWordsDone ? _othersWait : _wordsWait).ToString().Replace("#VALUE", _pace.OldWordsToLetIn.ToCultureString()))
        .SetConfirmationButtonText(_review)
        .SetConfirmAction(() => Get<ReviewStarter>()!.Begin(_pace.OldWordsToLetIn, _ => begin()))
        .SetHasFooterButton(true)
        .SetFooterButtonText(_tomorrow)
        .Show();

    void AdviseToStop(GameText reason, Action begin) => Advise(begin)
        .SetDescription(reason)
        .SetConfirmationButtonText(_tomorrow)
        .SetHasFooterButton(IsUnlocked("bossChallenge"))
        .SetFooterButtonText(_battle)
        .SetFooterAction(_battles.Open)
        .Show();

    PopupBuilder Advise(Action begin) => PopupManager.Instance!.Create(_popup)
        .SetImage(_picture)
        .SetClosePopupOnBackground(false)
        .SetCancelButtonText(_newWords)
        .SetCancelAction(begin);
}
