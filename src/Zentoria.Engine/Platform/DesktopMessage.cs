using System.ComponentModel;
using System.Diagnostics;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Platform;

/// <summary>Shows a message outside the window with the program that the desktop brings along.</summary>
static class DesktopMessage
{
    public static void Show(LocalNotification notification)
    {
        if (CommandFor(notification) is not [var program, .. var arguments])
        {
            Log.Info($"Notification: {notification.Title}: {notification.Text}");
            return;
        }
        try
        {
            using var _ = Process.Start(new ProcessStartInfo(program, arguments));
        }
        catch (Win32Exception error)
        {
            Log.Info($"Notification: {notification.Title}: {notification.Text} (not shown by the desktop: {error.Message})");
        }
    }

    static string[] CommandFor(LocalNotification notification)
    {
        if (OperatingSystem.IsLinux())
            return ["notify-send", "--", notification.Title, notification.Text.Replace("&", "&amp;").Replace("<", "&lt;")];
        if (OperatingSystem.IsMacOS())
            return ["osascript", "-e", "on run words", "-e", "display notification (item 2 of words) with title (item 1 of words)", "-e", "end run",
                notification.Title, notification.Text];
        return [];
    }
}
