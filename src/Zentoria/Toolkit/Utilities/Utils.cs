using System.Globalization;
using System.Reflection;
using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Pause;
using Zentoria.Toolkit.Platforms;

namespace Zentoria.Toolkit.Utilities;

public enum RuntimePlatform { Windows, Mac, Linux, Android, IOS, WebGL }

/// <summary>
/// Facts about this build and its platform, and what every module may ask of the application and of the system around it. The
/// build target is the desktop it was built for, so the answers are the same whether one asks for the build or for the running
/// platform.
/// </summary>
public static class Utils
{
    const string alphanumeric = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>Numbers with dots between; without the dots each release reads higher than the one before.</summary>
    public static string ApplicationVersion { get; } =
        typeof(Utils).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion;

    /// <summary>Built for whoever works on the game, not for players.</summary>
    public static bool IsDebugBuild { get; } = typeof(Utils).Assembly.GetCustomAttribute<AssemblyConfigurationAttribute>()?.Configuration == "Debug";

    public static bool IsProd => true;
    public static bool IsDev => false;
    public static bool IsBeta => false;
    public static bool IsItchioBuild => true;
    public static bool IsSteamBuild => false;
    public static bool IsSteamDeck => false;
    public static bool IsCloudSaveImplemented => OnlineSettings.Current is { CloudSaves: true, BackEnd: not null };
    public static bool IsUsingPlatformToolkit => App.Current.Services.Find<IPlatformToolkit>() is not null;

    public static RuntimePlatform RunningPlatform =>
        IsWindows(true) ? RuntimePlatform.Windows
        : IsMac(true) ? RuntimePlatform.Mac
        : IsAndroid(true) ? RuntimePlatform.Android
        : IsIOS(true) ? RuntimePlatform.IOS
        : IsWebGL(true) ? RuntimePlatform.WebGL
        : RuntimePlatform.Linux;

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

    /// <summary>The one way out. With <paramref name="onlyNotify"/> the listeners finish their work and then quit.</summary>
    public static void ExitGame(bool onlyNotify)
    {
        if (onlyNotify) NotifyExitGame();
        else App.Current.Quit();
    }

    public static void NotifyExitGame() => MainEvents.Instance.NotifyExitGame();

    public static void CopyText(string text) => App.Current.Services.Get<IClipboard>().Text = text;

    /// <summary>Opens a window of the desktop on the folder that holds the file.</summary>
    public static void RevealInFileBrowser(string filePath) =>
        App.Current.Services.Get<IUrlOpener>().Open(new Uri(Path.GetDirectoryName(Path.GetFullPath(filePath))!).AbsoluteUri);

    /// <summary>Opens the system's mail application with a message ready to send. False when it has none.</summary>
    public static bool SendEmail(string destination, string subject, string body) =>
        App.Current.Services.Get<IUrlOpener>().Open($"mailto:{destination}?subject={subject.ToEscapeURL()}&body={body.ToEscapeURL()}");

    /// <summary>Enough of an address for its owner to know it again: tan***a@mail.jp. Short ones stay as they are.</summary>
    public static string? PartiallyHideEmail(string? email) => email?.Split('@') is [{ Length: >= 5 } local, var domain]
        ? $"{local[..3]}***{local[^1]}@{domain}"
        : email;

    public static string GenerateRandomAlphanumeric(int length) =>
        new(App.Current.Services.Get<RandomSources>().NewGenerator().GetItems<char>(alphanumeric, length));

    /// <summary>An id that no other player has; the short one is only the time, to the millisecond.</summary>
    public static string GenerateUniqueId(bool limitSize) =>
        limitSize ? UtcNow("yyMMddHHmmssfff") : $"{App.Current.Services.Get<RandomSources>().NewKey()}{UtcNow("yyyyMMddHHmmssfff")}".Shuffle();

    /// <summary>The time, with random characters before it where there is room.</summary>
    public static string GenerateUniqueId(int n) => (GenerateRandomAlphanumeric(Math.Max(0, n - 15)) + GenerateUniqueId(limitSize: true))[..n];

    public static List<int> GenerateShuffledNumberList(int n) =>
        n > 0 ? GenerateListOfRandomIndex(n) : throw new ArgumentException("n must be greater than 0", nameof(n));

    public static List<int> GenerateListOfRandomIndex(int n)
    {
        var numbers = Enumerable.Range(0, Math.Max(0, n)).ToList();
        numbers.Shuffle();
        return numbers;
    }

    /// <summary>True with this probability.</summary>
    public static bool RandomTirage(float probability) => probability >= App.Current.Services.Get<RandomSources>().Range(0, 1);

    static bool HasVariable(string name) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name));

    static string UtcNow(string format) => App.Current.Services.Get<TimeProvider>().GetUtcNow().ToString(format, CultureInfo.InvariantCulture);
}
