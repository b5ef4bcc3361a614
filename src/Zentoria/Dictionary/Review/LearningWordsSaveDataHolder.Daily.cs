using Zentoria.Save.Holders;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Review;

/// <summary>The words of the day: chosen once, then fixed until the next morning.</summary>
public sealed partial class LearningWordsSaveDataHolder
{
    const double secondsOfDay = 86400;

    WordsToReviewToday? _wordsToReviewToday;
    bool _advicePopupShownToday;

    static DateTime LocalNow => App.Current.Services.Get<TimeProvider>().GetLocalNow().DateTime;

    public bool CanShowRestAdvicePopup() => !_advicePopupShownToday;

    public void MarkAdvicePopupAsShown()
    {
        _advicePopupShownToday = true;
        SaveDailyData();
    }

    public void RefreshWordsToReviewTodayIfNeeded()
    {
        if (!IsInitialized()) return;
        if (ShouldRefreshDailyCheck())
        {
            _wordsToReviewToday = new WordsToReviewToday(LocalNow, ChooseWords());
            SaveDailyData();
        }
        foreach (var key in _wordsToReviewToday?.Keys ?? []) Get(key)?.MarkAsToReviewToday();
    }

    bool ShouldRefreshDailyCheck()
    {
        if (_wordsToReviewToday is not { Time: var time, Keys: { Length: > 0 } } || time.Date != LocalNow.Date) return true;
        return SRSData.IsDevMode() && (LocalNow - time).TotalSeconds * _srsData.Multiplier > secondsOfDay;
    }

    /// <summary>Difficult words first, then the most overdue.</summary>
    string[] ChooseWords() =>
    [
        .. _words.Values.Where(static x => !x.IsNew() && x.IsElligibleToReview)
            .OrderBy(static x => !x.IsDifficultWord()).ThenBy(static x => x.GetLastDueDate())
            .Take(GameOptions.Instance.NumberOfReviewPerDay.Value).Select(static x => x.Key),
    ];

    void LoadDailyData(string slot)
    {
        (_wordsToReviewToday, _advicePopupShownToday) = (null, false);
        try
        {
            if (SlotFiles.Read<SerializableDailyCheckData>(slot, DailyTrackingFile, _isEncrypted) is { } record)
            {
                _wordsToReviewToday = new WordsToReviewToday(DateTimeUtils.CreateFromSeconds(record.T), record.K);
                _advicePopupShownToday = record.W && _wordsToReviewToday.Time.Date == LocalNow.Date;
            }
        }
        catch (Exception error)
        {
            SlotFiles.KeepCopy(slot, DailyTrackingFile);
            Log.Error($"Today's words are chosen anew: {error.Message}");
        }
        RefreshWordsToReviewTodayIfNeeded();
    }

    /// <summary>A full disk must cost neither the words nor the load.</summary>
    void SaveDailyData() => SaveOnly(WriteDailyData);

    void WriteDailyData(string slot) => SlotFiles.Write(slot, DailyTrackingFile, new SerializableDailyCheckData
    {
        T = _wordsToReviewToday?.Time.ToSeconds() ?? 0,
        K = _wordsToReviewToday?.Keys,
        W = _advicePopupShownToday,
    }, _isEncrypted);
}
