using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Options;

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

/// <summary>Reports each switch of its toggle, on or off.</summary>
[Requires(typeof(Toggle))]
public sealed class ToggleClickLogger : Component
{
    [Authored] string _key = "";

    protected override void OnEnabled() =>
        Get<Toggle>()!.Changed.Subscribe(_ => AnalyticsManager.CurrentPlatform.LogEvent(ButtonClickLogger.EventName, _key)).AddToEnabled(this);
}

public sealed class AnalyticsEnablerToogle : OptionToggle
{
    protected override BoolOption Option => AnalyticsOptions.Instance.AnalyticsEnabled;
}
