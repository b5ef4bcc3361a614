using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Analytics;

namespace Zentoria.Interface.Buttons;

/// <summary>Reports each switch of its toggle, on or off.</summary>
[Requires(typeof(Toggle))]
public sealed class ToggleClickLogger : Component
{
    [Authored] string _key = "";

    protected override void OnEnabled() =>
        Get<Toggle>()!.Changed.Subscribe(_ => AnalyticsManager.CurrentPlatform.LogEvent(ButtonClickLogger.EventName, _key)).AddToEnabled(this);
}
