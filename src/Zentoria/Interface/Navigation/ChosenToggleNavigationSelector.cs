using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Navigation;

/// <summary>When a list of toggles opens, moves begin at the one that is on.</summary>
[Requires(typeof(Toggle))]
[Requires(typeof(IUINavigationTarget))]
public sealed class ChosenToggleNavigationSelector : Component
{
    /// <summary>One frame later, because the list fills its rows after it opened.</summary>
    protected override void OnEnabled() => Later.Frames(1, Select).AddToEnabled(this);

    void Select()
    {
        if (Get<Toggle>()!.IsOn) UINavigator.Instance?.Select(Get<IUINavigationTarget>(), fromNavigation: false, force: true);
    }
}
