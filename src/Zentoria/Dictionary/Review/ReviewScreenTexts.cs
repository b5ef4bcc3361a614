using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Review;

/// <summary>What the review screen says about the words that wait: those of today, and those behind them.</summary>
public abstract class ReviewText : BasicText
{
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] LearningPace _pace = null!;

    protected static int TestLength => GameOptions.Instance.TestQuestionNumber.Value;
    protected int RoundsToday => _wordsDueDate.GetRoundsTodayCount();

    /// <summary>The next word may fall due while one looks.</summary>
    protected override void OnEnabled()
    {
        Refresh();
        Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => Refresh()).AddToEnabled(this);
    }

    void Refresh()
    {
        var answered = _wordsDueDate.GetRightWordsOfOpenReview();
        var today = Math.Max(0, _wordsDueDate.GetWordsToReviewTodayTotalCount() - answered.Count(static x => x.IsElligibleToReviewToday));
        SetText(TextFor(today, _pace.WaitingCount - answered.Length - today, _pace));
    }

    protected abstract string TextFor(int today, int behind, LearningPace pace);

    protected static string Counted(string key, int count) => new LocalizedString(key).Replace("#VALUE", count.ToCultureString());
}

/// <summary>How many words wait today.</summary>
public sealed class WordsDueTodayTextView : ReviewText
{
    const string dueKey = "Review/Due", enoughKey = "Review/Enough", doneKey = "Review/TodayDone", nothingDueKey = "Review/NothingDue";

    protected override string TextFor(int today, int behind, LearningPace pace) =>
        today > 0 ? Counted(dueKey, today)
        : behind == 0 ? new LocalizedString(nothingDueKey)
        : new LocalizedString(pace.IsEnough ? enoughKey : doneKey);
}

/// <summary>In how many reviews today's words are through, as the badge in the pause says, and who would like to be asked besides.</summary>
public sealed class ReviewRoundsTextView : ReviewText
{
    const string roundsKey = "Review/Rounds", behindKey = "Review/Behind", moreKey = "Review/MoreWaiting", plentyKey = "Review/Plenty",
        atATimeKey = "Review/AtATime",
        separator = " · ";

    protected override string TextFor(int today, int behind, LearningPace pace)
    {
        if (today == 0 && behind == 0) return "";
        if (today == 0)
        {
            if (pace.IsDayFull) return Counted(plentyKey, behind);
            var others = Counted(moreKey, behind);
            return pace.IsEnough ? others : others + separator + Counted(atATimeKey, TestLength);
        }
        var rounds = Counted(roundsKey, RoundsToday);
        return behind > 0 ? rounds + separator + Counted(behindKey, behind) : rounds;
    }
}
