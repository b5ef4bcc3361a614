/*
 * Sends its key to the current analytics platform, under one event name common to all these
 * loggers.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Toolkit.Analytics;

/// <summary>Reports that something happened in a scene.</summary>
public sealed class AnalyticsEventLogger : TriggerableAction
{
    const string eventName = "AnalyticEvent";

    [Authored] string _key = "";

    public override void Trigger(SceneObject? source)
    {
        // An empty key means that nothing is reported.
        if (_key != "") AnalyticsManager.CurrentPlatform.LogEvent(eventName, _key);
    }
}
