using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Layout;

namespace Zentoria.Interface.Navigation;

/// <summary>Chooses the next element in a direction by the places of all of them on the screen.</summary>
public static class NavigationBestTargetBrain
{
    /// <summary>An element must reach this much further than the present one, in pixels.</summary>
    const float leastAdvance = 2;

    /// <summary>For what lies above or below and only sticks out: it is chosen when nothing else lies that way.</summary>
    const float asideOnly = 10_000;

    /// <summary>For what lies in another row, on a move to the side.</summary>
    const float otherRow = 5_000;

    /// <summary>For what lies outside a layer that is left last.</summary>
    const float outside = 20_000;

    /// <summary>For an offset to the side between lines, such as those of a sentence or of settings: the next line comes first, then the nearest in it.</summary>
    const float weightBetweenLines = .02f;

    /// <param name="perpendicularWeight">How much an offset to the side counts against distance.</param>
    /// <param name="lastSelectedElementsPerLayer">Where each layer was left.</param>
    public static IUINavigationTarget? TryFindBestCandidate(Vector2 direction, IUINavigationTarget origin, IReadOnlyList<IUINavigationTarget> targets,
        float perpendicularWeight, IReadOnlyDictionary<UINavigationLayer, IUINavigationTarget> lastSelectedElementsPerLayer)
    {
        var primary = direction.ToUnit();
        var perpendicular = new Vector2(-primary.Y, primary.X);
        var from = GetAxisRanges(origin.RectTransform, primary, perpendicular);
        // From what was scrolled out of sight the way goes on at the edge of its list.
        var list = origin.RectTransform.Object.GetInParents<ScrollView>();
        if (list is not null) from = from.Within(GetAxisRanges(list.Viewport, primary, perpendicular));
        var around = primary.IsVertical() ? GetLines(origin) : null;
        AxisRanges? lines = around is null ? null : GetAxisRanges(around.Object.Rect(), primary, perpendicular);
        IUINavigationTarget? best = null;
        var bestScore = float.PositiveInfinity;
        for (var i = 0; i < targets.Count; i++)
        {
            var target = targets[i];
            if (ReferenceEquals(target, origin)) continue;
            var to = GetAxisRanges(target.RectTransform, primary, perpendicular);
            if (to.PrimaryMax - from.PrimaryMax <= leastAdvance || to.Encloses(from)) continue;
            // Such as the tabs beside the settings.
            if (around is NavigationRows && !target.IsWayOut && !lines!.Value.IsInLineWith(to)) continue;
            var weight = lines?.IsInLineWith(to) == true && GetLines(target) is not null ? weightBetweenLines : perpendicularWeight;
            var score = Score(from, to, weight) + (primary.IsHorizontal() && !to.IsInLineWith(from) ? otherRow : 0)
                + (origin.Layer is { IsLeftLast: true } layer && !ReferenceEquals(target.Layer, layer) ? outside : 0);
            if (score >= bestScore) continue;
            // Asked last: whether something can be used needs a look at all that lies over it.
            if (!IsTargetElligibleForSelection(target, origin, direction, lastSelectedElementsPerLayer) || !target.IsElligibleForAction()) continue;
            if ((primary.IsVertical() && IsInListBeside(target)) || IsShutOff(target.RectTransform, origin.RectTransform, primary.IsVertical())) continue;
            best = target;
            bestScore = score;
        }
        return best?.Layer is { } entered && !ReferenceEquals(entered, origin.Layer) && Vector2.Dot(direction, entered.ReturnDirection) > 0
            && lastSelectedElementsPerLayer.TryGetValue(entered, out var left) && left.IsElligibleForAction() ? left : best;

        // Its rows go on above and below, out of sight, but it is neither above nor below itself.
        bool IsInListBeside(IUINavigationTarget target)
        {
            if (target.RectTransform.Object.GetInParents<ScrollView>() is not { } other || ReferenceEquals(other, list)) return false;
            var view = GetAxisRanges(other.Viewport, primary, perpendicular);
            return !view.IsInLineWith(from) && view.PrimaryMin < from.PrimaryMax && view.PrimaryMax > from.PrimaryMin;
        }
    }

    /// <summary>
    /// From what lies open over a part of its screen, such as the filters of a list, no move leads to the rows below it, which would scroll
    /// out of sight there, and none up or down to what lies beside it.
    /// </summary>
    static bool IsShutOff(RectTransform target, RectTransform origin, bool isVertical)
    {
        if (origin.FindCanvas() is not { } panel || panel.Rect.Parent?.FindCanvas() is not { } below || target.FindCanvas() != below) return false;
        var over = GetAxisRanges(panel.Rect, Directions.Up, Directions.Right);
        if (isVertical && !over.IsInLineWith(GetAxisRanges(target, Directions.Up, Directions.Right))) return true;
        if (target.Object.GetInParents<ScrollView>() is not { } list) return false;
        var rows = GetAxisRanges(list.Viewport, Directions.Up, Directions.Right);
        return over.IsInLineWith(rows) && over.PrimaryMin < rows.PrimaryMax && over.PrimaryMax > rows.PrimaryMin;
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

    /// <summary>A row of its own that wraps, or rows that say so. Other things that flow may be columns of a table.</summary>
    static Component? GetLines(IUINavigationTarget target) => target.Layer is { HorizontalLayer: true }
        ? target.RectTransform.Object.GetInParents<FlowLayout>()
        : target.RectTransform.Object.GetInParents<NavigationRows>();

    /// <summary>The gap between them, and the offset to the side as far as they do not lie in one line.</summary>
    static float Score(in AxisRanges from, in AxisRanges to, float perpendicularWeight)
    {
        var gap = Math.Max(0, to.PrimaryMin - from.PrimaryMax);
        var overlap = Math.Min(from.PerpendicularMax, to.PerpendicularMax) - Math.Max(from.PerpendicularMin, to.PerpendicularMin);
        var narrower = Math.Min(from.Breadth, to.Breadth);
        var aligned = narrower > 0 ? Math.Clamp(overlap / narrower, 0, 1) : overlap >= 0 ? 1 : 0;
        var isAhead = aligned > 0 || to.PrimaryCenter > from.PrimaryMax;
        return gap + MathF.Abs(to.PerpendicularCenter - from.PerpendicularCenter) * perpendicularWeight * (1 - aligned) + (isAhead ? 0 : asideOnly);
    }
}

public readonly record struct AxisRanges(float PrimaryMin, float PrimaryMax, float PerpendicularMin, float PerpendicularMax)
{
    public float Breadth => PerpendicularMax - PerpendicularMin;

    public float PrimaryCenter => (PrimaryMin + PrimaryMax) / 2;

    public float PerpendicularCenter => (PerpendicularMin + PerpendicularMax) / 2;

    public bool IsInLineWith(in AxisRanges other) => PerpendicularMin < other.PerpendicularMax && PerpendicularMax > other.PerpendicularMin;

    public AxisRanges Within(in AxisRanges view) => this with
    {
        PrimaryMin = Math.Clamp(PrimaryMin, view.PrimaryMin, view.PrimaryMax),
        PrimaryMax = Math.Clamp(PrimaryMax, view.PrimaryMin, view.PrimaryMax),
    };

    public bool Encloses(in AxisRanges other) =>
        PrimaryMax >= other.PrimaryMax && PrimaryMin <= other.PrimaryMin && PerpendicularMin <= other.PerpendicularMin
            && PerpendicularMax >= other.PerpendicularMax;
}
