namespace Zentoria.Toolkit.Notifications;

public enum NotificationImportance { None = 0, Low = 2, Default = 3, High = 4 }

/// <summary>A kind of messages that the player may switch off as a whole.</summary>
public interface INotificationChannel
{
    string Id { get; }

    string Name { get; }

    string Description { get; }

    NotificationImportance Importance { get; }
}

public sealed class NotificationChannelData : DataAsset, INotificationChannel
{
    [Authored] string _id = "";
    [Authored] string _name = "";
    [Authored] string _description = "";
    [Authored] NotificationImportance _importance = NotificationImportance.Default;

    public string Id => _id;
    string INotificationChannel.Name => _name;
    public string Description => _description;
    public NotificationImportance Importance => _importance;
}

public interface INotification
{
    string? Id { get; }
}

/// <summary>The notification that the player opened last.</summary>
public sealed record LastNotificationModel(string Id, string? Data, string ChannelId);

/// <summary>Messages of the system, shown at a set time.</summary>
public interface INotificationManager
{
    bool HasUserConsent { get; }

    void Init(INotificationChannel[] channels);

    INotification CreateNotification(string title, string text, string smallIcon, string largeIcon, string? id = null,
        string subtitle = "", string categoryIdentifier = "", string threadIdentifier = "", string? data = null);

    /// <summary>Plans a notification and answers its id. One with an id replaces the earlier one of that id.</summary>
    /// <param name="fireTime">Local time.</param>
    string Schedule(INotification notification, INotificationChannel channel, DateTime fireTime);

    void CancelNotification(string id);

    void CancelAll();

    LastNotificationModel? GetLastNotificationData();

    void AskForUserPermission();

    void AskForUserPermissionIfNeeded()
    {
        if (!HasUserConsent) AskForUserPermission();
    }
}
