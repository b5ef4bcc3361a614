using Zentoria.Interface.Navigation;

namespace Zentoria.Interface.Screens;

/// <summary>What gamepad and keyboard choose first on a screen.</summary>
[Requires(typeof(IUINavigationTarget))]
public sealed class NavigationTargetSelectorAccordingToScreen : Component
{
    [Authored] UIScreen _screen = null!;

    protected override void OnEnabled()
    {
        var target = Get<IUINavigationTarget>()!;
        _screen.IsVisible.Where(static isVisible => isVisible)
            .Subscribe(_ => UINavigator.Instance?.Select(target, fromNavigation: false, force: true)).AddToEnabled(this);
    }
}
