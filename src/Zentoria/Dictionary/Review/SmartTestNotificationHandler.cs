using Zentoria.Dictionary.Words;
using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Notifications;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Review;

/// <summary>Lets the system call the player back: when words are due, at the latest a day after they came, and once more the day after.</summary>
public sealed class SmartTestNotificationHandler : Component
{
    const string id = "smartTest";
    const string idReminder = "smartTestReminder";
    const string smallIcon = "icon_0", largeIcon = "icon_1";

    [Authored] NotificationChannelData _channel = null!;
    [Authored] LearningWordsSaveDataHolder _wordSavedData = null!;
    [Authored] GameText _title = new();
    [Authored] GameText _message = new();
    [Authored] GameText _messageWithWord = new();

    DateTime startSessionDateTime;

    static TimeProvider Clock => App.Current.Services.Get<TimeProvider>();
    static DateTime LocalNow => Clock.GetLocalNow().DateTime;

    protected override void OnStart()
    {
        startSessionDateTime = LocalNow;
        NotificationOptions.Instance.SmartTest.Property.Where(static x => !x).Subscribe(_ => CancelPreviousNotifications()).AddTo(this);
        _wordSavedData.OnDueDateChanged.AsUnitObservable().Merge(_wordSavedData.InitDone).Merge(LanguageOptions.Instance.OnLanguageChanged)
            .EndOfFrame().Subscribe(_ => OnDueDateChanged()).AddTo(this);
        OnDueDateChanged();
    }

    public static void CancelPreviousNotifications()
    {
        NotificationManager.Instance.CancelNotification(id);
        NotificationManager.Instance.CancelNotification(idReminder);
    }

    public void OnDueDateChanged()
    {
        CancelPreviousNotifications();
        var (reviewTime, word) = (startSessionDateTime.AddDays(1), default(DictionaryEntry));
        if (_wordSavedData.GetWordsToReviewTodayTotalCount() > 0) word = _wordSavedData.GetClosestWordToReview();
        else if (_wordSavedData.GetClosestDueDateUtc() is var due && due > Clock.GetUtcNow().UtcDateTime)
            (reviewTime, word) = (due.ToLocalTimeZone(), _wordSavedData.GetClosestWordToReview());
        ScheduleNofication(id, reviewTime, word);
        ScheduleNofication(idReminder, startSessionDateTime.AddDays(2), word);
    }

    public void ScheduleNofication(string id, DateTime fireTime, DictionaryEntry? word)
    {
        if (!NotificationOptions.Instance.SmartTest.Value || fireTime <= LocalNow) return;
        var notification = NotificationManager.Instance.CreateNotification(_title.GetText(), GetNotificationMessage(word), smallIcon, largeIcon, id, data: id);
        NotificationManager.Instance.Schedule(notification, _channel, fireTime);
    }

    public string GetNotificationMessage(DictionaryEntry? word) =>
        word is null ? _message.GetText() : _messageWithWord.GetText().Replace("#VALUE", word.Word.Word);
}
