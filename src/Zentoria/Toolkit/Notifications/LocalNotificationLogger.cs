using System.Collections;
using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Pause;

namespace Zentoria.Toolkit.Notifications;

/// <summary>Reports once from which notification the player came.</summary>
public sealed class LocalNotificationLogger : Component
{
    const string eventName = "LocalNotificationOpened";

    LastNotificationModel? previous;

    protected override void OnStart()
    {
        ApplicationFocusEventsHandler.ApplicationLooseFocusOrPauseObservable.Where(static left => !left).Subscribe(_ => Check()).AddTo(this);
        Check();
    }

    void Check()
    {
        if (NotificationManager.Instance.GetLastNotificationData() is not { } last) return;
        if (previous is not null && (previous.Id, previous.Data) == (last.Id, last.Data)) return;
        previous = last;
        StartRoutine(Report(int.TryParse(last.Id, out _) ? last.Data ?? "" : last.Id));
    }

    static IEnumerator Report(string value)
    {
        yield return Wait.Until(static () => AnalyticsManager.Instance.IsInitAndPlatformRunning);
        AnalyticsManager.CurrentPlatform.LogEvent(eventName, value);
    }
}
