/*
 * Turns analytics calls into log lines through AnalyticsLogger. The LogEvent overloads first make
 * text of their value, then add the success flag if there is one, and all end in the overload that
 * takes two strings.
 */
using System.Globalization;

namespace Zentoria.Toolkit.Analytics;

/// <summary>Installed in the <see cref="AnalyticsManager"/>, it writes every report into the log.</summary>
public sealed class TelemetryPlatform : Component, IAnalyticPlatform
{
    /// <summary>
    /// False as well when no initializer sits beside it; logging does not wait for it.
    /// </summary>
    public bool IsInitialized => Get<TelemetryInitializer>() is { IsInitialized: true };

    public string Name => "Telemetry";

    public void SetCustomKey(string key, string value) => AnalyticsLogger.LogCustomKey(this, key, value);

    public void LogException(Exception exception) { }

    /// <summary>
    /// The empty value makes the logger leave out the brackets.
    /// </summary>
    public void LogEvent(string eventName) => LogEvent(eventName, "");

    public void LogEvent(string eventName, string value) => AnalyticsLogger.LogEvent(this, eventName, value);

    public void LogEvent(string eventName, long value) => LogEvent(eventName, Text(value));

    public void LogEvent(string eventName, double value) => LogEvent(eventName, Text(value));

    public void LogEvent(string eventName, bool value) => LogEvent(eventName, value.ToString());

    /// <summary>
    /// A value of 1.5 with success true arrives here as "1.5" and is logged as "1.5 success: True".
    /// </summary>
    public void LogEvent(string eventName, string value, bool success) => LogEvent(eventName, $"{value} success: {success}");

    public void LogEvent(string eventName, long value, bool success) => LogEvent(eventName, Text(value), success);

    public void LogEvent(string eventName, double value, bool success) => LogEvent(eventName, Text(value), success);

    /// <summary>
    /// The invariant culture keeps numbers alike on every machine: 1.5 never becomes "1,5".
    /// </summary>
    static string Text(IFormattable value) => value.ToString(null, CultureInfo.InvariantCulture);
}
