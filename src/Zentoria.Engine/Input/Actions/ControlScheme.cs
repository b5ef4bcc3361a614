namespace Zentoria.Engine.Input.Actions;

/// <summary>A way to play: the kinds of devices used together.</summary>
public sealed record ControlScheme(string Name, params string[] Devices)
{
    public bool Supports(InputDevice device) => Devices.Any(device.Is);
}
