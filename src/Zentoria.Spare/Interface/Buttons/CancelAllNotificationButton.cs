using Zentoria.Toolkit.Notifications;

namespace Zentoria.Interface.Buttons;

public sealed class CancelAllNotificationButton : BasicButton
{
    protected override void ClickAction() => NotificationManager.Instance.CancelAll();
}
