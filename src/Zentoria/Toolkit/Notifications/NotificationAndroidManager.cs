using System.Globalization;
using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Notifications;

public sealed record AndroidNotificationModel(string Title, string Text, string SmallIcon, string LargeIcon, string? Id, string? Data) : INotification
{
    public string Subtitle => "";
    public string CategoryIdentifier => "";
    public string ThreadIdentifier => "";
}

/// <summary>Hands notifications to the system, which knows them by number only.</summary>
public sealed class NotificationAndroidManager : INotificationManager
{
    public bool HasUserConsent => Device.IsPermitted;

    static INotifications Device => App.Current.Services.Get<INotifications>();

    public void Init(INotificationChannel[] channels)
    {
        foreach (var channel in channels)
            Device.AddChannel(new NotificationChannel(channel.Id, channel.Name, channel.Description, ToDevice(channel.Importance)));
    }

    public INotification CreateNotification(string title, string text, string smallIcon, string largeIcon, string? id,
        string subtitle, string categoryIdentifier, string threadIdentifier, string? data) =>
        new AndroidNotificationModel(title, text, smallIcon, largeIcon, id, data);

    public string Schedule(INotification notification, INotificationChannel channel, DateTime fireTime)
    {
        var model = (AndroidNotificationModel)notification;
        var message = new LocalNotification(model.Title, model.Text, model.Data, fireTime) { SmallIcon = model.SmallIcon, LargeIcon = model.LargeIcon };
        if (model.Id is not { } id) return ToText(Device.Schedule(message, channel.Id));
        Device.Schedule(ToNumber(id), message, channel.Id);
        return id;
    }

    public void CancelNotification(string id) => Device.Cancel(ToNumber(id));

    public void CancelAll() => Device.CancelAll();

    public LastNotificationModel? GetLastNotificationData() =>
        Device.OpenedFrom is { } opened ? new LastNotificationModel(ToText(opened.Id), opened.Data, opened.ChannelId) : null;

    public void AskForUserPermission() => Device.AskPermission();

    static int ToDevice(NotificationImportance importance) =>
        (int)(Enum.IsDefined(importance) ? importance : NotificationImportance.Default);

    static string ToText(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The number that stands for an id. It is the same in every run, so that a later one can replace what an earlier one has
    /// scheduled.
    /// </summary>
    internal static int ToNumber(string id)
    {
        uint even = 5381, odd = 5381;
        for (var i = 0; i < id.Length && id[i] != 0; i++)
        {
            if (i % 2 == 0) even = even * 33 ^ id[i];
            else odd = odd * 33 ^ id[i];
        }
        return (int)(even + odd * 1566083941);
    }
}
