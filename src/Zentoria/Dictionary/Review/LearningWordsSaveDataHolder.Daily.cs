using Zentoria.Save.Holders;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Review;

/// <summary>The words of the day: chosen once, then fixed until the next morning.</summary>
public sealed partial class LearningWordsSaveDataHolder
{
    const double secondsOfDay = 86400;

    readonly Dictionary<string, bool> openAnswers = [];
    readonly Subject<Unit> onWordsOfTodayChosen = new();

    WordsToReviewToday? wordsToReviewToday;
    bool advicePopupShownToday;

    public Observable<Unit> OnWordsOfTodayChosen => onWordsOfTodayChosen;

    /// <summary>None was when they were last chosen.</summary>
    public bool IsFirstWordOfTodayDue =>
        wordsToReviewToday is { Keys: not { Length: > 0 } } && words.Values.Any(static x => !x.IsNew() && x.IsElligibleToReview);

    static DateTime LocalNow => App.Current.Services.Get<TimeProvider>().GetLocalNow().DateTime;

    public bool CanShowRestAdvicePopup() => !advicePopupShownToday;

    public void MarkAdvicePopupAsShown()
    {
        advicePopupShownToday = true;
        SaveDailyData();
    }

    /// <summary>The first answer for a word in a review that still runs. It counts at its end, or at the next start when the game never gets there.</summary>
    public void NoteAnswer(string key, bool isRight)
    {
        if (openAnswers.TryAdd(key, isRight)) SaveDailyData();
    }

    /// <summary>They wait no longer, though a review that was left halfway is written down only at its end.</summary>
    public WordToLearn[] GetRightWordsOfOpenReview() =>
        [.. openAnswers.Where(static x => x.Value).Select(x => Get(x.Key)).OfType<WordToLearn>().Where(static x => x.IsElligibleToReview)];

    public void RefreshWordsToReviewTodayIfNeeded()
    {
        if (!IsInitialized()) return;
        if (wordsToReviewToday?.Time.Date != LocalNow.Date) advicePopupShownToday = false;
        if (ShouldRefreshDailyCheck())
        {
            wordsToReviewToday = new WordsToReviewToday(LocalNow, ChooseWords());
            SaveDailyData();
            // What was left over yesterday, when the game runs on over night.
            foreach (var word in words.Values) word.MarkAsToReviewToday(false);
        }
        foreach (var key in wordsToReviewToday?.Keys ?? []) Get(key)?.MarkAsToReviewToday(true);
        onWordsOfTodayChosen.OnNext(Unit.Default);
    }

    bool ShouldRefreshDailyCheck()
    {
        if (wordsToReviewToday is not { Time: var time, Keys: { Length: > 0 } } || time.Date != LocalNow.Date) return true;
        return SRSData.IsDevMode() && (LocalNow - time).TotalSeconds * _srsData.Multiplier > secondsOfDay;
    }

    /// <summary>Difficult words first, then the most overdue.</summary>
    string[] ChooseWords() =>
    [
        .. words.Values.Where(static x => !x.IsNew() && x.IsElligibleToReview)
            .OrderBy(static x => !x.IsDifficultWord()).ThenBy(static x => x.GetLastDueDate())
            .Take(GameOptions.Instance.NumberOfReviewPerDay.Value).Select(static x => x.Key),
    ];

    void LoadDailyData(string slot)
    {
        (wordsToReviewToday, advicePopupShownToday) = (null, false);
        try
        {
            if (SlotFiles.Read<SerializableDailyCheckData>(slot, DailyTrackingFile, _isEncrypted) is { } record)
            {
                wordsToReviewToday = new WordsToReviewToday(DateTimeUtils.CreateFromSeconds(record.T), record.K?.Where(static x => x is not null).ToArray());
                advicePopupShownToday = record.W;
                CountOpenAnswers(record);
            }
        }
        catch (Exception error)
        {
            SlotFiles.KeepCopy(slot, DailyTrackingFile);
            Log.Error($"Today's words are chosen anew: {error.Message}");
        }
        RefreshWordsToReviewTodayIfNeeded();
    }

    void CountOpenAnswers(SerializableDailyCheckData record)
    {
        Count(record.R, isRight: true);
        Count(record.F, isRight: false);
        if (record is { R: null, F: null }) return;
        SaveOnly(SaveProcess);

        void Count(string[]? keys, bool isRight)
        {
            foreach (var key in keys ?? [])
                if (key is not null && Get(key)?.AddReview(isRight) == true) MarkAsDirty(key);
        }
    }

    /// <summary>A full disk must cost neither the words nor the load.</summary>
    void SaveDailyData() => SaveOnly(WriteDailyData);

    void WriteDailyData(string slot) => SlotFiles.Write(slot, DailyTrackingFile, new SerializableDailyCheckData
    {
        T = wordsToReviewToday?.Time.ToSeconds() ?? 0,
        K = wordsToReviewToday?.Keys,
        W = advicePopupShownToday,
        R = KeysOf(isRight: true),
        F = KeysOf(isRight: false),
    }, _isEncrypted);

    string[]? KeysOf(bool isRight) => openAnswers.Count == 0 ? null : [.. openAnswers.Where(x => x.Value == isRight).Select(static x => x.Key)];
}
