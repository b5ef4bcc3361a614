namespace Zentoria.Toolkit.Analytics;

/// <summary>Writes reports into the log of the game, where whoever develops can follow them.</summary>
public static class AnalyticsLogger
{
    public static void LogEvent(IAnalyticPlatform platform, string eventName, string paramStr) =>
        Log.Info($"[Analytics] {platform.Name} (init: {platform.IsInitialized}) Event: {eventName}{InBrackets(paramStr)}");

    public static void LogCustomKey(IAnalyticPlatform platform, string key, string value) =>
        Log.Info($"[Analytics] Log {platform.Name} custom key: {key}{InBrackets(value)}");

    static string InBrackets(string text) => text == "" ? "" : $" [{text}]";
}
