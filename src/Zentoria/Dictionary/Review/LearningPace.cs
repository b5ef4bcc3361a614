using Zentoria.Toolkit.Options;

namespace Zentoria.Dictionary.Review;

/// <summary>What a teacher says before new words.</summary>
public enum PaceAdvice : byte
{
    GoOn,
    OldWordsFirst,
    EnoughForToday,
    /// <summary>What came lately has no roots yet.</summary>
    LetThemGrow,
}

/// <summary>
/// How much a head holds. Old words come before new ones, a day has an end, and what has no roots yet is not buried under more of
/// the same. Teachers ask here before a lesson, and so do those along the road who would like to hear a few old words.
/// </summary>
public sealed class LearningPace : DataAsset
{
    static readonly TimeSpan youth = TimeSpan.FromDays(4);

    [Authored] LearningWordsSaveDataHolder _words = null!;
    /// <summary>So many words of earlier days may wait while new ones come.</summary>
    [Authored] int _mostWaiting = 18;
    /// <summary>About a quarter of an hour.</summary>
    [Authored] int _mostReviewsOfDay = 62;
    /// <summary>Some six minutes without writing. Fewer would not keep what the lessons bring, more would keep the player from them.</summary>
    [Authored] int _mostBeforeLesson = 45;
    [Authored] int _fewestBeforeLesson = 10;
    /// <summary>Words that would be forgotten within days.</summary>
    [Authored] int _mostYoungWords = 40;
    /// <summary>The first lesson of a day may find some more.</summary>
    [Authored] int _mostYoungWordsInTheMorning = 50;
    /// <summary>The story begins with many words that explain themselves.</summary>
    [Authored] int _wordsOfFirstDay = 80;
    [Authored] int _wordsOfFirstDays = 142;

    /// <summary>All words that would like to be asked, whether the list of the day has them or not.</summary>
    public int WaitingCount => _words.GetElementsCount(LearningStatus.ToReview, allowOverlap: true);

    /// <summary>Others may still wait behind today's words.</summary>
    public bool AreTodaysWordsDone => _words.GetWordsToReviewTodayTotalCount() == 0;

    /// <summary>Whoever has answered so much may leave the rest until tomorrow.</summary>
    public bool IsDayFull => _words.GetReviewsTodayCount() >= _mostReviewsOfDay;

    /// <summary>Who stops now has no heap of old words before them tomorrow, or has done a good day's work.</summary>
    public bool IsEnough => IsDayFull || OldWaitingCount < _mostWaiting;

    /// <summary>So many make room for a lesson.</summary>
    public int OldWordsToLetIn => Math.Clamp(OldWaitingCount - _mostWaiting, _fewestBeforeLesson, _mostBeforeLesson);

    /// <summary>Nobody is called back to old words between the lessons of a day.</summary>
    public PaceAdvice Advice =>
        !IsEnough ? (HasNewWordsToday ? PaceAdvice.GoOn : PaceAdvice.OldWordsFirst)
        : !IsHeadFull ? PaceAdvice.GoOn
        : IsDayFull || HasNewWordsToday ? PaceAdvice.EnoughForToday
        : PaceAdvice.LetThemGrow;

    /// <summary>New words would push others out.</summary>
    public bool IsHeadFull
    {
        get
        {
            var newWords = _words.GetNewWordsLearntTodayCount();
            if (_words.GetAll().All(static x => LearningWordsSaveDataHolder.IsToday(x.DiscoveredDate))) return newWords >= _wordsOfFirstDay;
            if (newWords >= GameOptions.Instance.NumberOfReviewPerDay.Value || OldWaitingCount >= _mostWaiting) return true;
            return _words.Count >= _wordsOfFirstDays && YoungCount >= (newWords == 0 ? _mostYoungWordsInTheMorning : _mostYoungWords);
        }
    }

    /// <summary>Words of today are fresh without being asked.</summary>
    public int OldWaitingCount => _words.GetAll().Count(static x => x.IsElligibleToReview && !LearningWordsSaveDataHolder.IsToday(x.DiscoveredDate));

    bool HasNewWordsToday => _words.GetNewWordsLearntTodayCount() > 0;

    int YoungCount => _words.GetAll().Count(static x => x.GetLastHistoryElement().ReviewDelaySec < youth.TotalSeconds);
}
