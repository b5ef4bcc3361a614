using System.Reflection;

namespace Zentoria.Toolkit.Utilities;

public static partial class Utils
{
    /// <summary>Numbers with dots between; without the dots each release reads higher than the one before.</summary>
    public static string ApplicationVersion { get; } =
        typeof(Utils).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion;
}
