using Zentoria.Interface.Navigation;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Tooltips;

/// <summary>Moves up and down lead from what the tooltip explains to its own links and back, whatever lies behind it.</summary>
public sealed class TooltipLinkTargets : TextLinkTargets
{
    BaseUINavigationTarget? explained;
    BaseUINavigationTarget? first;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        explained = UINavigator.Instance?.ElementInUse as BaseUINavigationTarget;
    }

    /// <summary>Whoever closes the tooltip from within is where they came from.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (UINavigator.Instance is { } navigator && (navigator.ElementInUse is not { } chosen || chosen.RectTransform.Object.Parent == Object))
            navigator.Select(explained, fromNavigation: false, force: false);
        (explained, first) = (null, null);
    }

    protected override void OnPlaced(BaseUINavigationTarget word)
    {
        explained?.LinkWith(word);
        explained?.LinkWith(first ??= word);
    }
}
