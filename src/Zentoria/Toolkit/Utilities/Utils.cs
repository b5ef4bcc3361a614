namespace Zentoria.Toolkit.Utilities;

/// <summary>
/// Facts about this build, and on which platform it runs. The build target is the desktop it was built for, so the
/// answers are the same whether one asks for the build or for the running platform.
/// </summary>
public static partial class Utils
{
    public static bool IsProd => true;
    public static bool IsDev => false;
    public static bool IsBeta => false;
    public static bool IsItchioBuild => true;
    public static bool IsSteamBuild => false;
    public static bool IsSteamDeck => false;

    public static bool IsAndroid(bool runtime) => OperatingSystem.IsAndroid();

    public static bool IsIOS(bool runtime) => OperatingSystem.IsIOS();

    public static bool IsWebGL(bool runtime) => OperatingSystem.IsBrowser();

    public static bool IsMobilePlateform(bool runtime) => IsAndroid(runtime) || IsIOS(runtime);

    public static bool IsWindows(bool runtime) => OperatingSystem.IsWindows();

    public static bool IsMac(bool runtime) => OperatingSystem.IsMacOS();

    public static bool IsLinux(bool runtime) => OperatingSystem.IsLinux();

    public static bool IsStandalone(bool runtime) => IsWindows(runtime) || IsMac(runtime) || IsLinux(runtime);

    public static bool IsEngineEditor(bool runtime) => false;

    public static bool IsPlaystation(bool runtime) => false;

    public static bool IsXbox(bool runtime) => false;

    public static bool IsSwitch(bool runtime) => false;

    public static bool IsConsole(bool runtime) => IsPlaystation(runtime) || IsXbox(runtime) || IsSwitch(runtime);

    /// <summary>A Windows build that runs through the compatibility layer of a Linux store client.</summary>
    public static bool IsLinuxProton() => HasVariable("PROTON_VERSION") || HasVariable("STEAM_COMPAT_DATA_PATH");

    static bool HasVariable(string name) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name));
}
