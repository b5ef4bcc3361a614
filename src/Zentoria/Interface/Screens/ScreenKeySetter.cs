using Zentoria.Toolkit.Analytics;

namespace Zentoria.Interface.Screens;

/// <summary>Tells the analytics platform which screen is on top.</summary>
public sealed class ScreenKeySetter : Component
{
    const string key = "UIScreen";

    [Authored] UIScreenStack _stack = null!;

    protected override void OnStart() =>
        _stack.Stack.CountValue.Changes.Subscribe(_ => AnalyticsManager.CurrentPlatform.SetCustomKey(key, _stack.GetLast()?.Name ?? "none")).AddTo(this);
}
