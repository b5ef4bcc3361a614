using Zentoria.Engine.Platform;
using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Notifications;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Review;

public sealed class NotificationOptions : AppWide<NotificationOptions>
{
    /// <summary>The system reminds the player of their reviews.</summary>
    public readonly BoolOption SmartTest = new("smartTestNotification", true);

    public void SetSmartNotificationAndAskForPermissionIfNeeded(bool enable)
    {
        SmartTest.SetValue(enable);
        if (enable) NotificationManager.Instance.AskForPermissionIfNeeded();
    }
}

public sealed class SmartTestNotificationEnableToggle : ReactiveToggle
{
    protected override ReadOnlyValue<bool> EnableProperty => NotificationOptions.Instance.SmartTest.Property;

    protected override void SetEnabled(bool isEnabled) => NotificationOptions.Instance.SetSmartNotificationAndAskForPermissionIfNeeded(isEnabled);
}

/// <summary>Goes where a reminder would come only to those who are playing anyway.</summary>
public sealed class LastingNotificationsOnlyDisplayer : PlatformObject
{
    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => App.Current.Services.Get<INotifications>().OutliveTheGame;
}
