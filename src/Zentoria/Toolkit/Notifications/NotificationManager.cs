namespace Zentoria.Toolkit.Notifications;

/// <summary>The notifications of the platform in use.</summary>
public sealed class NotificationManager : AppWide<NotificationManager>, INotificationManager
{
    readonly INotificationManager platformManager = new NotificationAndroidManager();

    public bool HasUserConsent => platformManager.HasUserConsent;

    public void Init(INotificationChannel[] channels) => platformManager.Init(channels);

    public INotification CreateNotification(string title, string text, string smallIcon, string largeIcon, string? id = null,
        string subtitle = "", string categoryIdentifier = "", string threadIdentifier = "", string? data = null) =>
        platformManager.CreateNotification(title, text, smallIcon, largeIcon, id, subtitle, categoryIdentifier, threadIdentifier, data);

    public string Schedule(INotification notification, INotificationChannel channel, DateTime fireTime) =>
        platformManager.Schedule(notification, channel, fireTime);

    public void CancelNotification(string id) => platformManager.CancelNotification(id);

    public void CancelAll() => platformManager.CancelAll();

    public LastNotificationModel? GetLastNotificationData() => platformManager.GetLastNotificationData();

    public void AskForUserPermission() => platformManager.AskForUserPermission();

    public void AskForPermissionIfNeeded() => ((INotificationManager)this).AskForUserPermissionIfNeeded();
}
