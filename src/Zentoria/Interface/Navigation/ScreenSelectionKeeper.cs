using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Navigation;

/// <summary>Whoever comes back to a screen from one that covered it goes on where they left it.</summary>
[Requires(typeof(UIScreenDisplayer))]
public sealed class ScreenSelectionKeeper : Component
{
    IUINavigationTarget? left;

    protected override void OnStart()
    {
        var displayer = Get<UIScreenDisplayer>()!;
        var screen = displayer.Screen;
        screen.IsVisible.Changes.Subscribe(isVisible =>
        {
            if (isVisible && left.Exists()) UINavigator.Instance?.Select(left, fromNavigation: false, force: true);
            left = !isVisible && screen.IsInStack.Value ? UINavigator.Instance?.GetLastElementOf(displayer) : null;
        }).AddTo(this);
    }
}
