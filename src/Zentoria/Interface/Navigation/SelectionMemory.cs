namespace Zentoria.Interface.Navigation;

/// <summary>Where the player was before: at all, in each layer, and on what lies under a list or popup that is open now.</summary>
sealed class SelectionMemory
{
    readonly Dictionary<UINavigationLayer, IUINavigationTarget> lastSelectedElementsPerLayer = [];
    readonly Dictionary<UINavigationLayer, IUINavigationTarget> lastSelectedElementPerLayerHistory = [];
    readonly List<IUINavigationTarget> covered = [];

    public IUINavigationTarget? Last { get; private set; }

    /// <summary>Only of elements that are still there.</summary>
    public IReadOnlyDictionary<UINavigationLayer, IUINavigationTarget> LastPerLayer => lastSelectedElementsPerLayer;

    public void Note(IUINavigationTarget left)
    {
        Last = left;
        if (left.Layer is { } layer) lastSelectedElementsPerLayer[layer] = lastSelectedElementPerLayerHistory[layer] = left;
    }

    /// <summary>The selection goes on to something that lies over this element.</summary>
    public void NoteCovered(IUINavigationTarget element)
    {
        covered.Remove(element);
        covered.Add(element);
    }

    public IUINavigationTarget? LastOf(UINavigationLayer? layer) =>
        layer is null ? null : lastSelectedElementPerLayerHistory.GetValueOrDefault(layer);

    /// <summary>The element covered last that lies open again.</summary>
    public IUINavigationTarget? TakeUncovered()
    {
        var index = covered.FindLastIndex(static x => x.IsElligibleForAction());
        if (index < 0) return null;
        var found = covered[index];
        covered.RemoveRange(index, covered.Count - index);
        return found;
    }

    /// <summary>It cannot be chosen for now.</summary>
    public void Leave(IUINavigationTarget resting)
    {
        covered.Remove(resting);
        Remove(resting, lastSelectedElementsPerLayer);
    }

    /// <summary>It is no more, and would keep the whole place it stood in.</summary>
    public void Forget(IUINavigationTarget gone)
    {
        Leave(gone);
        if (ReferenceEquals(Last, gone)) Last = null;
        Remove(gone, lastSelectedElementPerLayerHistory);
    }

    static void Remove(IUINavigationTarget element, Dictionary<UINavigationLayer, IUINavigationTarget> from)
    {
        if (element.Layer is { } layer && ReferenceEquals(from.GetValueOrDefault(layer), element)) from.Remove(layer);
    }
}
