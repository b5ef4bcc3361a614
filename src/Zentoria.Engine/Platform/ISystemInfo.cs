using System.Runtime.InteropServices;
using System.Text;
using SDL;
using Zentoria.Engine.Storage;

namespace Zentoria.Engine.Platform;

public interface ISystemInfo
{
    string OperatingSystem { get; }
    string DeviceModel { get; }
    /// <summary>Stays the same for this installation.</summary>
    string DeviceId { get; }
    /// <summary>From 0 to 1; below 0 when there is none or nobody knows.</summary>
    float BatteryLevel { get; }
}

public sealed class DeviceInfo(IFiles files) : ISystemInfo
{
    string? deviceId;

    public string OperatingSystem => RuntimeInformation.OSDescription;
    public string DeviceModel { get; } = ReadModel();
    public string DeviceId => deviceId ??= ReadOrMakeId();

    public unsafe float BatteryLevel
    {
        get
        {
            int percent;
            SDL3.SDL_GetPowerInfo(null, &percent);
            return percent < 0 ? -1 : percent / 100f;
        }
    }

    static string ReadModel()
    {
        const string linuxModel = "/sys/devices/virtual/dmi/id/product_name";
        return File.Exists(linuxModel) ? File.ReadAllText(linuxModel).Trim() : $"{RuntimeInformation.OSArchitecture} computer";
    }

    string ReadOrMakeId()
    {
        var path = Path.Combine(files.DataFolder, "device.id");
        if (files.Read(path) is { Length: > 0 } known) return Encoding.ASCII.GetString(known);
        var made = Guid.NewGuid().ToString("N");
        files.Write(path, Encoding.ASCII.GetBytes(made));
        return made;
    }
}

public sealed class TestSystemInfo : ISystemInfo
{
    public string OperatingSystem { get; set; } = "TestOS 1";
    public string DeviceModel { get; set; } = "Test computer";
    public string DeviceId { get; set; } = "test";
    public float BatteryLevel { get; set; } = -1;
}
