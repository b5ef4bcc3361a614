using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Navigation;

/// <summary>Chooses the next element in a direction by the places of all of them on the screen.</summary>
public static class NavigationBestTargetBrain
{
    /// <param name="perpendicularWeight">How much an offset to the side counts against distance.</param>
    /// <param name="lastSelectedElementsPerLayer">Where each layer was left.</param>
    public static IUINavigationTarget? TryFindBestCandidate(Vector2 direction, IUINavigationTarget origin, IReadOnlyList<IUINavigationTarget> targets,
        float perpendicularWeight, IReadOnlyDictionary<UINavigationLayer, IUINavigationTarget> lastSelectedElementsPerLayer)
    {
        var next = FindNearest(direction, origin, targets, perpendicularWeight, lastSelectedElementsPerLayer);
        if (next?.Layer is not { } entered || ReferenceEquals(entered, origin.Layer) || Vector2.Dot(direction, entered.ReturnDirection) <= 0) return next;
        var left = targets.FirstOrDefault(x => IsTabOn(x, entered)) ?? lastSelectedElementsPerLayer.GetValueOrDefault(entered);
        return left?.IsElligibleForAction() == true ? left : next;
    }

    static IUINavigationTarget? FindNearest(Vector2 direction, IUINavigationTarget origin, IReadOnlyList<IUINavigationTarget> targets,
        float perpendicularWeight, IReadOnlyDictionary<UINavigationLayer, IUINavigationTarget> lastSelectedElementsPerLayer)
    {
        var from = new NavigationPlace(origin, direction);
        // Whether it can be used is asked last: it needs a look at all that lies over the element.
        return targets.Select(x => new NavigationPlace(x, direction))
            .Where(to => from.MayLeadTo(to) && IsTargetElligibleForSelection(to.Target, origin, direction, lastSelectedElementsPerLayer))
            .OrderBy(to => from.Rank(to, perpendicularWeight))
            .FirstOrDefault(static to => to.Target.IsElligibleForAction()).Target;
    }

    /// <summary>A layer with a direction is entered only that way, and where it was left.</summary>
    public static bool IsTargetElligibleForSelection(IUINavigationTarget target, IUINavigationTarget? origin, Vector2 direction,
        IReadOnlyDictionary<UINavigationLayer, IUINavigationTarget> lastSelectedElementsPerLayer)
    {
        if (origin is null || target.Layer is not { } layer || ReferenceEquals(layer, origin.Layer)) return true;
        if (layer.RestrictedAccessDirection.IsSame(Vector2.Zero)) return true;
        if (Vector2.Dot(direction, layer.RestrictedAccessDirection) <= 0) return false;
        return !lastSelectedElementsPerLayer.ContainsKey(layer) || lastSelectedElementsPerLayer.Values.Contains(target);
    }

    public static bool AreInOneRow(RectTransform one, RectTransform other) =>
        GetAxisRanges(one, Directions.Right, Directions.Up).IsInLineWith(GetAxisRanges(other, Directions.Right, Directions.Up));

    /// <summary>How far the rectangle reaches along two directions.</summary>
    public static AxisRanges GetAxisRanges(RectTransform rect, Vector2 primaryAxis, Vector2 perpendicularAxis)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetWorldCorners(corners);
        var ranges = new AxisRanges(float.MaxValue, float.MinValue, float.MaxValue, float.MinValue);
        foreach (var corner in corners)
        {
            var (along, aside) = (Vector2.Dot(corner, primaryAxis), Vector2.Dot(corner, perpendicularAxis));
            ranges = new AxisRanges(Math.Min(ranges.PrimaryMin, along), Math.Max(ranges.PrimaryMax, along),
                Math.Min(ranges.PerpendicularMin, aside), Math.Max(ranges.PerpendicularMax, aside));
        }
        return ranges;
    }

    static bool IsTabOn(IUINavigationTarget target, UINavigationLayer layer) => target.Layer == layer && target is ToggleUINavigationTarget { IsOn: true };
}

public readonly record struct AxisRanges(float PrimaryMin, float PrimaryMax, float PerpendicularMin, float PerpendicularMax)
{
    public float Breadth => PerpendicularMax - PerpendicularMin;

    public float PrimaryCenter => (PrimaryMin + PrimaryMax) / 2;

    public float PerpendicularCenter => (PerpendicularMin + PerpendicularMax) / 2;

    /// <summary>A move may go straight from one to the other.</summary>
    public bool IsInLineWith(in AxisRanges other) => PerpendicularMin < other.PerpendicularMax && PerpendicularMax > other.PerpendicularMin;

    /// <summary>Neither lies before the other.</summary>
    public bool IsLevelWith(in AxisRanges other) => PrimaryMin < other.PrimaryMax && PrimaryMax > other.PrimaryMin;

    public bool Overlaps(in AxisRanges other) => IsInLineWith(other) && IsLevelWith(other);

    public AxisRanges Within(in AxisRanges view) => this with
    {
        PrimaryMin = Math.Clamp(PrimaryMin, view.PrimaryMin, view.PrimaryMax),
        PrimaryMax = Math.Clamp(PrimaryMax, view.PrimaryMin, view.PrimaryMax),
    };

    public bool Encloses(in AxisRanges other) =>
        PrimaryMax >= other.PrimaryMax && PrimaryMin <= other.PrimaryMin && PerpendicularMin <= other.PerpendicularMin
            && PerpendicularMax >= other.PerpendicularMax;
}
