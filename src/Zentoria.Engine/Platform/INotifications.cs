namespace Zentoria.Engine.Platform;

public sealed record NotificationChannel(string Id, string Name, string Description, int Importance);

/// <param name="Data">Handed back when the game is opened from the notification.</param>
/// <param name="Time">Local time at which it appears.</param>
public sealed record LocalNotification(string Title, string Text, string? Data, DateTime Time)
{
    public string SmallIcon { get; init; } = "";
    public string LargeIcon { get; init; } = "";
}

public sealed record OpenedNotification(int Id, string ChannelId, string? Data);

public enum NotificationState { Unavailable = -1, Unknown = 0, Scheduled = 1, Delivered = 2 }

/// <summary>Messages that the desktop shows at a set time.</summary>
public interface INotifications
{
    /// <summary>They come also when the game does not run by then.</summary>
    bool OutliveTheGame { get; }

    bool IsPermitted { get; }
    void AskPermission();

    void AddChannel(NotificationChannel channel);
    /// <summary>Answers the id under which it was scheduled.</summary>
    int Schedule(LocalNotification notification, string channelId);
    /// <summary>Replaces what stands under that id.</summary>
    void Schedule(int id, LocalNotification notification, string channelId);
    NotificationState GetState(int id);
    void Cancel(int id);
    void CancelAll();

    /// <summary>The notification from which the game was opened last.</summary>
    OpenedNotification? OpenedFrom { get; }
}
