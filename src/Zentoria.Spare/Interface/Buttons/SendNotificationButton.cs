using Zentoria.Toolkit.Notifications;

namespace Zentoria.Interface.Buttons;

/// <summary>Lets the player see what a notification of the game looks like.</summary>
public sealed class SendNotificationButton : BasicButton
{
    [Authored] string _title = "";
    [Authored] string _text = "";
    [Authored] string _smallIcon = "";
    [Authored] string _largeIcon = "";
    [Authored] int _delaySeconds = 120;
    [Authored] NotificationChannelData _channel = null!;

    protected override void ClickAction()
    {
        var notification = NotificationManager.Instance.CreateNotification(_title, _text, _smallIcon, _largeIcon);
        var now = App.Current.Services.Get<TimeProvider>().GetLocalNow().DateTime;
        NotificationManager.Instance.Schedule(notification, _channel, now.AddSeconds(_delaySeconds));
    }
}
