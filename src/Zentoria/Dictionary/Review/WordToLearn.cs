using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Review;

[Flags]
public enum LearningStatus : byte
{
    NotDiscovered = 0,
    Learning = 1,
    New = 2,
    Mastered = 4,
    ToReview = 8,
    Difficult = 16,
    ToReviewToday = 32,
}

/// <summary>One review of a word, and how long the word then stays away.</summary>
public sealed class WordDailyRecord(DateTime date, bool success, long reviewDelaySec, SRSData? srs)
{
    public DateTime Date { get; } = date;
    public bool Success { get; } = success;
    public long ReviewDelaySec { get; } = reviewDelaySec;
    public float FloatMasteryLevel { get; } = srs?.GetFloatMasteryLevel(reviewDelaySec) ?? 0;
    public DateTime DueDate => Date.AddSeconds(ReviewDelaySec);
}

/// <summary>What the player knows of one word. All times are UTC.</summary>
public sealed class WordToLearn
{
    public const int JudgedReviews = 6;

    const int fewestReviewsToJudge = 3;

    static readonly LearningStatus[] byPriority =
        [LearningStatus.New, LearningStatus.ToReviewToday, LearningStatus.Difficult, LearningStatus.Mastered, LearningStatus.Learning, LearningStatus.ToReview];

    readonly SRSData srs;
    readonly List<WordDailyRecord> reviewHistory;
    bool recentlyReviewed;
    bool toReviewToday;

    /// <summary>A word met just now.</summary>
    public WordToLearn(string key, SRSData srs) : this(key, UtcNow, [], srs) => toReviewToday = true;

    public WordToLearn(string key, DateTime initDueDate, List<WordDailyRecord> reviewHistory, SRSData srs) =>
        (Key, DiscoveredDate, this.reviewHistory, this.srs) = (key, initDueDate, reviewHistory, srs);

    /// <summary>A word that the player brought along: it is as if it had been right until it was mastered.</summary>
    public static WordToLearn KnownBefore(string key, SRSData srs)
    {
        var (now, delay) = (UtcNow, srs.InitReviewDelayInSec);
        var history = new List<WordDailyRecord>();
        while (!srs.IsMastered(delay))
        {
            delay = SRSData.GetNextDelay(delay, success: true);
            history.Add(new WordDailyRecord(now, true, delay, srs));
        }
        return new WordToLearn(key, now, history, srs);
    }

    public string Key { get; }
    public DateTime DiscoveredDate { get; }

    /// <summary>Nobody else answers in the moment in which they meet a word.</summary>
    public bool WasKnownBefore => reviewHistory is [{ Date: var first }, ..] && first == DiscoveredDate;

    public int HistoryCount => reviewHistory.Count;
    public DateTime LastReviewedDate => GetLastHistoryElement().Date;
    public TimeSpan ReviewDeadline => GetLastDueDate() - UtcNow;
    public bool IsElligibleToReview => ReviewDeadline < TimeSpan.Zero;
    public bool IsElligibleToReviewToday => IsNew() || (toReviewToday && IsElligibleToReview);

    static DateTime UtcNow => App.Current.Services.Get<TimeProvider>().GetUtcNow().UtcDateTime;

    public static WordToLearn FromSerializableData(SerializableWordWithDueDate record, SRSData srs)
    {
        var discovered = DateTimeUtils.CreateFromSeconds(record.I);
        var history = new List<WordDailyRecord>(record.T?.Length ?? 0);
        if (record is { T: { } times, S: { } successes } && times.Length == successes.Length)
        {
            var delay = srs.InitReviewDelayInSec;
            for (var i = 0; i < times.Length; i++)
            {
                delay = SRSData.GetNextDelay(delay, successes[i]);
                history.Add(new WordDailyRecord(discovered.AddSeconds(times[i]), successes[i], delay, srs));
            }
        }
        return new WordToLearn(record.K ?? "", discovered, history, srs);
    }

    public SerializableWordWithDueDate ToSerializableData() => new()
    {
        K = Key,
        I = DiscoveredDate.ToSeconds(),
        T = [.. reviewHistory.Select(x => (long)(x.Date - DiscoveredDate).TotalSeconds)],
        S = [.. reviewHistory.Select(static x => x.Success)],
    };

    public bool IsNew() => reviewHistory.Count == 0;

    public IReadOnlyList<WordDailyRecord> GetReviewHistory() => reviewHistory;

    /// <summary>Without what only stands for a word that the player brought along: nobody has asked it yet.</summary>
    public IEnumerable<WordDailyRecord> GetAnswers() => reviewHistory.Where(x => x.Date != DiscoveredDate);

    public WordDailyRecord? GetDailyRecord(int index) => index < reviewHistory.Count ? reviewHistory[index] : null;

    /// <summary>A new word counts as reviewed so long ago that it is due at its discovery.</summary>
    public WordDailyRecord GetLastHistoryElement() => reviewHistory is [.., var last]
        ? last
        : new WordDailyRecord(DiscoveredDate.AddSeconds(-srs.InitReviewDelayInSec), true, srs.InitReviewDelayInSec, srs);

    /// <summary>A review of tomorrow was made while the clock was ahead: the word has just become due.</summary>
    public DateTime GetLastDueDate() => LastReviewedDate > UtcNow.AddDays(1) ? UtcNow.AddSeconds(-1) : GetLastHistoryElement().DueDate;

    public void MarkAsToReviewToday(bool isToday) => toReviewToday = isToday;

    /// <summary>Whether the last test asked it when it was due.</summary>
    public bool RecentlyEarntMasteryPoint() => recentlyReviewed;

    /// <summary>Only a word that is due can be reviewed; false when it was not.</summary>
    public bool AddReview(bool success)
    {
        recentlyReviewed = IsElligibleToReview;
        if (!recentlyReviewed) return false;
        toReviewToday = false;
        reviewHistory.Add(new WordDailyRecord(UtcNow, success, SRSData.GetNextDelay(GetLastHistoryElement().ReviewDelaySec, success), srs));
        return true;
    }

    public long GetMaxReviewDelaySec(bool skipLast)
    {
        var longest = 0L;
        for (var i = 0; i < reviewHistory.Count - (skipLast ? 1 : 0); i++) longest = Math.Max(longest, reviewHistory[i].ReviewDelaySec);
        return longest;
    }

    /// <param name="isPrevious">Before the latest review.</param>
    public int GetMaxedMasteryPoints(bool isPrevious) => srs.GetMaxedMasteryLevel(GetMaxReviewDelaySec(isPrevious));

    public bool IsMastered() => srs.IsMastered(GetMaxReviewDelaySec(skipLast: false));

    public bool IsDifficultWord()
    {
        if (reviewHistory.Count < fewestReviewsToJudge) return false;
        var (failures, successes) = (0, 0);
        for (var i = Math.Max(0, reviewHistory.Count - JudgedReviews); i < reviewHistory.Count; i++)
        {
            if (reviewHistory[i].Success) successes++;
            else failures++;
        }
        return failures + 1 >= successes;
    }

    public LearningStatus GetLearntStatus()
    {
        var status = IsNew() ? LearningStatus.New : IsMastered() ? LearningStatus.Mastered : LearningStatus.Learning;
        if (IsDifficultWord()) status |= LearningStatus.Difficult;
        if (IsElligibleToReview) status |= toReviewToday ? LearningStatus.ToReview | LearningStatus.ToReviewToday : LearningStatus.ToReview;
        return status;
    }

    public LearningStatus GetHighestPriorityLearnStatus()
    {
        var status = GetLearntStatus();
        return Array.Find(byPriority, x => status.HasFlag(x));
    }
}
