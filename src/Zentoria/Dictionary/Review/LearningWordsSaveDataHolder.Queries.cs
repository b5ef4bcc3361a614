using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Review;

public sealed partial class LearningWordsSaveDataHolder
{
    /// <summary>Negative when a word is overdue.</summary>
    public TimeSpan GetClosestReviewDeadline() => words.Count == 0 ? TimeSpan.FromSeconds(-1) : words.Values.Min(static x => x.ReviewDeadline);

    /// <summary>In UTC; the smallest date without words.</summary>
    public DateTime GetClosestDueDateUtc() => words.Count == 0 ? DateTime.MinValue : words.Values.Min(static x => x.GetLastDueDate());

    public DictionaryEntry? GetClosestWordToReview() => words.Values.MinBy(static x => x.GetLastDueDate()) is { } word ? _wordDictionary.Get(word.Key) : null;

    /// <summary>The order in which tests ask: today's words first, among them the new, then the difficult, then the most overdue.</summary>
    public IEnumerable<WordToLearn> GetWordsByReviewDeadline()
    {
        WordToLearn[] ordered =
        [
            .. words.Values.OrderBy(static x => !x.IsElligibleToReviewToday).ThenBy(static x => !x.IsNew()).ThenBy(static x => !x.IsDifficultWord())
                .ThenBy(static x => x.GetLastDueDate()),
        ];
        // New words that today has no room for wait behind its list, or that would never grow shorter.
        var later = ordered.Where(static x => x.IsNew()).Skip(GetRoomForNewWordsToday()).ToHashSet();
        return ordered.OrderBy(later.Contains);
    }

    /// <param name="allowOverlap">A word counts for each of its states, not only for the most urgent one.</param>
    public int GetElementsCount(LearningStatus learningStatus, bool allowOverlap) =>
        words.Values.Count(x => allowOverlap ? x.GetLearntStatus().HasFlag(learningStatus) : x.GetHighestPriorityLearnStatus() == learningStatus);

    /// <summary>The list of the morning, and as many new words. Whoever has learnt more finds the others behind them.</summary>
    public int GetWordsToReviewTodayTotalCount() =>
        GetElementsCount(LearningStatus.ToReviewToday, false) + Math.Min(GetElementsCount(LearningStatus.New, false), GetRoomForNewWordsToday());

    /// <summary>How many smart tests it takes to get through them. One left halfway is still one of them.</summary>
    public int GetRoundsTodayCount() => (int)MathF.Ceiling(GetWordsToReviewTodayTotalCount() / (float)GameOptions.Instance.TestQuestionNumber.Value);

    int GetRoomForNewWordsToday() => Math.Max(0, GameOptions.Instance.NumberOfReviewPerDay.Value
        - words.Values.Count(static x => !x.WasKnownBefore && x.GetDailyRecord(0) is { } first && IsToday(first.Date)));

    public int GetTotalMasteryPoints() => words.Values.Sum(static x => x.GetMaxedMasteryPoints(false));

    public LearningStatus GetLearningStatus(string wordKey) => Get(wordKey)?.GetLearntStatus() ?? LearningStatus.NotDiscovered;

    public bool IsMastered(string wordKey) => Get(wordKey)?.IsMastered() ?? false;

    public int GetMasteryLevel(string wordKey, bool isPrevious) => Get(wordKey)?.GetMaxedMasteryPoints(isPrevious) ?? 0;

    public int GetNewWordsLearntTodayCount() => words.Values.Count(static x => IsToday(x.DiscoveredDate) && !x.WasKnownBefore);

    /// <summary>A word that was asked twice counts twice.</summary>
    public int GetReviewsTodayCount() => words.Values.Where(static x => !x.WasKnownBefore || !IsToday(x.DiscoveredDate))
        .Sum(static x => x.GetReviewHistory().Reverse().TakeWhile(static review => IsToday(review.Date)).Count());

    /// <summary>Days begin at midnight where the player is.</summary>
    public static bool IsToday(DateTime utc) => utc.ToLocalTimeZone().IsToday();

    /// <summary>The sum of all masteries over time; nothing before the first review.</summary>
    public (DateTime[]? Dates, double[]? Values) GetTotalMasteryProgress()
    {
        if (words.Values.All(static x => x.IsNew())) return (null, null);
        var dates = GenerateDatesArray(words.Values.Min(static x => x.DiscoveredDate), words.Values.Max(static x => x.LastReviewedDate));
        var values = new double[dates.Length];
        foreach (var word in words.Values) AddMastery(word, dates, values);
        return (dates, values);
    }

    void AddMastery(WordToLearn word, DateTime[] dates, double[] values)
    {
        var history = word.GetReviewHistory();
        var reviewed = 0;
        for (var i = 1; i < dates.Length; i++)
        {
            while (reviewed < history.Count && history[reviewed].Date <= dates[i]) reviewed++;
            if (reviewed > 0) values[i] += Math.Min(history[reviewed - 1].FloatMasteryLevel, _srsData.MaxMasteryLevel);
        }
    }

    /// <summary>One step before the start, then steps that suit the span.</summary>
    static DateTime[] GenerateDatesArray(DateTime start, DateTime end)
    {
        var span = end - start;
        if (span.TotalDays > 365) return DateTimeUtils.GenerateMonthlyDateArray(start.AddMonths(-1), end);
        if (span.TotalDays > 70) return DateTimeUtils.GenerateWeeklyDateArray(start.AddDays(-7), end);
        if (span.TotalDays >= 2) return DateTimeUtils.GenerateDailyDateArray(start.AddDays(-1), end);
        if (span.TotalHours >= 2) return DateTimeUtils.GenerateHourlyDateArray(start.AddHours(-1), end);
        if (span.TotalMinutes >= 2) return DateTimeUtils.GenerateMinutlyDateArray(start.AddMinutes(-1), end);
        return DateTimeUtils.GenerateSecondlyDateArray(start.AddSeconds(-1), end);
    }
}
