using System.Text;

namespace Zentoria.Engine.Input;

/// <summary>
/// Names controls of devices that may not be there: <c>&lt;Gamepad&gt;/dpad/up</c> is that of every gamepad,
/// <c>/Gamepad1/dpad/up</c> that of one, and <c>&lt;Keyboard&gt;</c> any control of a keyboard.
/// </summary>
public static class ControlPath
{
    /// <summary>The kind of device, empty when the path names a single device or none.</summary>
    public static string Layout(string path) => path.StartsWith('<') && path.IndexOf('>') is var end and > 0 ? path[1..end] : "";

    /// <summary>What follows the device: <c>dpad/up</c>.</summary>
    public static string InDevice(string path)
    {
        var start = path.StartsWith('/') ? path.IndexOf('/', 1) : path.IndexOf('/');
        return start < 0 ? "" : path[(start + 1)..];
    }

    public static bool Matches(string path, InputControl control)
    {
        if (path == "" || !MatchesDevice(path, control.Device)) return false;
        var inner = InDevice(path);
        return inner is "" or "*" || string.Equals(inner, control.PathInDevice, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>The path that also finds this control on another device of its kind.</summary>
    public static string Of(InputControl control) => $"<{(control.Device is Gamepad ? "Gamepad" : control.Device.Layout)}>/{control.PathInDevice}";

    /// <summary>For players, without the device: <c>&lt;Gamepad&gt;/dpad/up</c> gives "D-Pad/Up".</summary>
    public static string ToText(string path) => Readable(InDevice(path));

    /// <summary>The form with brackets, which XML makes hard to write.</summary>
    internal static string Complete(string path)
    {
        var end = path.IndexOf('/');
        return end <= 0 || path[0] is '<' or '*' ? path : $"<{path[..end]}>{path[end..]}";
    }

    internal static string Readable(string pathInDevice)
    {
        var text = new StringBuilder(pathInDevice.Length + 4);
        for (var i = 0; i < pathInDevice.Length; i++)
        {
            var sign = pathInDevice[i];
            var startsWord = i == 0 || pathInDevice[i - 1] == '/';
            if (!startsWord && (char.IsUpper(sign) || (char.IsDigit(sign) && char.IsLower(text[^1])))) text.Append(' ');
            text.Append(startsWord ? char.ToUpperInvariant(sign) : sign);
        }
        return text.Replace("Dpad", "D-Pad").ToString();
    }

    static bool MatchesDevice(string path, InputDevice device)
    {
        if (Layout(path) is not "" and var layout) return device.Is(layout);
        var name = path.TrimStart('/').Split('/')[0];
        return name == "*" || string.Equals(name, device.Name, StringComparison.OrdinalIgnoreCase);
    }
}
