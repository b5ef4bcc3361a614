namespace Zentoria.Engine.Platform;

/// <summary>
/// Keeps notifications until their time, then hands them to <paramref name="show"/>; what was shown stays in the list.
/// </summary>
public sealed class Notifications(Action<LocalNotification> show, TimeProvider clock) : INotifications
{
    public sealed record Entry(int Id, string ChannelId, LocalNotification Notification, NotificationState State);

    readonly OrderedDictionary<int, Entry> entries = [];
    readonly List<NotificationChannel> channels = [];
    DateTime next = DateTime.MaxValue;
    int lastId;

    public IReadOnlyList<Entry> Entries => entries.Values;
    public IReadOnlyList<NotificationChannel> Channels => channels;
    public bool OutliveTheGame => false;
    public bool IsPermitted { get; set; } = true;
    public OpenedNotification? OpenedFrom { get; set; }

    public void AskPermission() => IsPermitted = true;

    public void AddChannel(NotificationChannel channel)
    {
        channels.RemoveAll(known => known.Id == channel.Id);
        channels.Add(channel);
    }

    public int Schedule(LocalNotification notification, string channelId)
    {
        do lastId++;
        while (entries.ContainsKey(lastId));
        Schedule(lastId, notification, channelId);
        return lastId;
    }

    public void Schedule(int id, LocalNotification notification, string channelId)
    {
        entries[id] = new Entry(id, channelId, notification, NotificationState.Scheduled);
        FindNext();
    }

    public NotificationState GetState(int id) => entries.TryGetValue(id, out var entry) ? entry.State : NotificationState.Unknown;

    public void Cancel(int id)
    {
        entries.Remove(id);
        FindNext();
    }

    public void CancelAll()
    {
        entries.Clear();
        FindNext();
    }

    /// <summary>Shows what is due; cheap enough for every frame.</summary>
    public void ShowDue()
    {
        if (next != DateTime.MaxValue && clock.GetLocalNow().DateTime >= next) ShowDue(clock.GetLocalNow().DateTime);
    }

    void ShowDue(DateTime now)
    {
        foreach (var entry in entries.Values.Where(entry => entry.State == NotificationState.Scheduled && entry.Notification.Time <= now).ToList())
        {
            entries[entry.Id] = entry with { State = NotificationState.Delivered };
            show(entry.Notification);
        }
        FindNext();
    }

    void FindNext() => next = entries.Values.Where(entry => entry.State == NotificationState.Scheduled)
        .Select(entry => entry.Notification.Time).DefaultIfEmpty(DateTime.MaxValue).Min();
}
