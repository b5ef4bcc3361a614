using Zentoria.Interface.Scrolling;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Navigation;

/// <summary>Everything that can be chosen at present, in the order it appeared.</summary>
sealed class NavigationTargetList
{
    const int standsOut = 3;

    readonly ObservableList<IUINavigationTarget> targets = new();

    public int Count => targets.Count;

    public ReadOnlyValue<int> CountValue => targets.CountValue;

    public void Add(IUINavigationTarget target) => targets.Add(target);

    public bool Remove(IUINavigationTarget target) => targets.Remove(target);

    public bool Contains(IUINavigationTarget target) => targets.Contains(target);

    /// <summary>The highest priority, then what is not scrolled away, then the first in reading order.</summary>
    public IUINavigationTarget? GetBest(int leastPriority, bool mustBeElligible)
    {
        IUINavigationTarget? best = null;
        foreach (var target in targets)
        {
            if (target.Priority < leastPriority) continue;
            if ((best is null || IsBetter(target, best)) && (!mustBeElligible || target.IsElligibleForAction())) best = target;
        }
        return best;
    }

    /// <summary>The one next step: a button that stands out, such as “Next”, or the only one. Nothing where the player has to choose.</summary>
    public IUINavigationTarget? GetObvious()
    {
        if (GetBest(leastPriority: 1, mustBeElligible: true) is not ButtonUINavigationTarget best) return null;
        var least = best.Priority >= standsOut ? best.Priority : 1;
        return targets.Any(x => x.Priority >= least && !ReferenceEquals(x, best) && x.IsElligibleForAction()) ? null : best;
    }

    /// <summary>Those that may be chosen without a move.</summary>
    public IReadOnlyList<IUINavigationTarget> GetAllOf(UINavigationLayer layer) => [.. targets.Where(x => x.Layer == layer && x.Priority > 0)];

    /// <summary>Within the element's layer, or where its exits lead; else everything.</summary>
    public IReadOnlyList<IUINavigationTarget> GetCandidatesFrom(IUINavigationTarget origin, Vector2 direction)
    {
        if (origin.Layer is not { } layer) return targets;
        var ofLayer = targets.Where(x => x.IsBestCandidateFromLayer(origin, layer, direction)).ToList();
        return ofLayer.Count > 0 ? ofLayer : targets;
    }

    static bool IsBetter(IUINavigationTarget target, IUINavigationTarget best)
    {
        if (target.Priority != best.Priority) return target.Priority > best.Priority;
        var isInView = ScrollUtils.IsInView(target.RectTransform);
        return isInView == ScrollUtils.IsInView(best.RectTransform) ? RectTransformUtils.IsMoreTopLeft(target.RectTransform, best.RectTransform) : isInView;
    }
}
