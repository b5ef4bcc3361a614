using Zentoria.Engine.Input;

namespace Zentoria.Input;

public static class InputDeviceExtensions
{
    const string virtualMouse = "VirtualMouse";

    /// <summary>A mouse that the game made, moved by a stick.</summary>
    public static bool IsVirtualMouse(this InputDevice? device) =>
        device is Mouse && (!device.Native || device.Name == virtualMouse || device.DisplayName == virtualMouse);
}
