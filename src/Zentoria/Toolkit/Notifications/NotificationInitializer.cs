using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Notifications;

/// <summary>Registers the kinds of messages on phones, which show none without.</summary>
public sealed class NotificationInitializer : Component
{
    [Authored] NotificationChannelData[] _channels = [];
    [Authored] bool _askForPermissionAtStartup = true;

    protected override void OnCreated()
    {
        if (!Utils.IsMobilePlateform(runtime: false)) return;
        NotificationManager.Instance.Init(_channels);
        if (_askForPermissionAtStartup) NotificationManager.Instance.AskForPermissionIfNeeded();
    }
}
