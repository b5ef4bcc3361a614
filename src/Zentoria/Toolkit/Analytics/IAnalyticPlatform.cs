namespace Zentoria.Toolkit.Analytics;

/// <summary>Where reports about the use of the game go.</summary>
public interface IAnalyticPlatform
{
    bool IsInitialized { get; }

    string Name { get; }

    /// <summary>Attaches a value to every later report.</summary>
    void SetCustomKey(string key, string value);

    void LogException(Exception exception);

    void LogEvent(string eventName);

    void LogEvent(string eventName, string value);

    void LogEvent(string eventName, long value);

    void LogEvent(string eventName, string value, bool success);
}

/// <summary>Takes reports and sends nothing anywhere.</summary>
public sealed class DummyAnalyticsPlatform : IAnalyticPlatform
{
    public bool IsInitialized => false;

    public string Name => "Dummy";

    public void SetCustomKey(string key, string value) { }

    public void LogException(Exception exception) { }

    public void LogEvent(string eventName) { }

    public void LogEvent(string eventName, string value) { }

    public void LogEvent(string eventName, long value) { }

    public void LogEvent(string eventName, string value, bool success) { }
}
