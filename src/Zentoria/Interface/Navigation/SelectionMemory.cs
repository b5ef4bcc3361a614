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
        // Each would keep the whole screen or place it stood in.
        foreach (var (of, last) in lastSelectedElementPerLayerHistory)
            if (!last.Exists()) lastSelectedElementPerLayerHistory.Remove(of);
        if (left.Layer is { } layer) lastSelectedElementsPerLayer[layer] = lastSelectedElementPerLayerHistory[layer] = left;
    }

    /// <summary>The selection goes on to something that lies over this element.</summary>
    public void NoteCovered(IUINavigationTarget element)
    {
        covered.Remove(element);
        covered.Add(element);
    }

    public IUINavigationTarget? LastOf(UINavigationLayer? layer) =>
        layer is not null && lastSelectedElementPerLayerHistory.GetValueOrDefault(layer) is { } last && last.Exists() ? last : null;

    /// <summary>The element covered last that lies open again.</summary>
    public IUINavigationTarget? TakeUncovered()
    {
        var index = covered.FindLastIndex(static x => x.IsElligibleForAction());
        if (index < 0) return null;
        var found = covered[index];
        covered.RemoveRange(index, covered.Count - index);
        return found;
    }

    public void Forget(IUINavigationTarget gone)
    {
        covered.Remove(gone);
        if (gone.Layer is { } layer && ReferenceEquals(lastSelectedElementsPerLayer.GetValueOrDefault(layer), gone)) lastSelectedElementsPerLayer.Remove(layer);
    }
}
