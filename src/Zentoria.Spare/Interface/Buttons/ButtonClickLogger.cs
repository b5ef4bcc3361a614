using Zentoria.Toolkit.Analytics;

namespace Zentoria.Interface.Buttons;

/// <summary>Reports each click on its button.</summary>
public sealed class ButtonClickLogger : BasicButton
{
    internal const string EventName = "ButtonClick";

    [Authored] string _key = "";

    protected override void ClickAction()
    {
        if (_key != "") AnalyticsManager.CurrentPlatform.LogEvent(EventName, _key);
    }
}
