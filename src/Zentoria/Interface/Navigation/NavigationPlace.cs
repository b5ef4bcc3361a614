using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Layout;

namespace Zentoria.Interface.Navigation;

/// <summary>An element as a move in one direction meets it, with the list and the rows that it belongs to.</summary>
readonly struct NavigationPlace
{
    /// <summary>An element must reach this much further than the present one, in pixels.</summary>
    const float leastAdvance = 2;

    /// <summary>For an offset to the side between lines: the next line comes first, then the nearest in it.</summary>
    const float weightBetweenLines = .02f;

    readonly Vector2 direction;
    readonly AxisRanges area;
    readonly ScrollView? list;
    readonly AxisRanges listArea;
    readonly NavigationRows? rows;
    readonly AxisRanges rowsArea;

    public NavigationPlace(IUINavigationTarget target, Vector2 direction)
    {
        Target = target;
        this.direction = direction.ToUnit();
        area = GetRanges(target.RectTransform);
        list = target.RectTransform.Object.GetInParents<ScrollView>();
        listArea = list is null ? area : GetRanges(list.Viewport);
        rows = target.RectTransform.Object.GetInParents<NavigationRows>();
        rowsArea = rows is null ? area : GetRanges(rows.Object.Rect());
    }

    public IUINavigationTarget Target { get; }

    /// <summary>From what is scrolled out of sight the way goes on at the edge of its list.</summary>
    AxisRanges Start => area.Within(listArea);

    /// <summary>In a row of its own that wraps, or in rows that say so. Other things that flow may be columns of a table.</summary>
    bool IsInLines => Target.Layer is { HorizontalLayer: true } ? Target.RectTransform.Object.GetInParents<FlowLayout>() is not null : rows is not null;

    /// <summary>Whether a move from here can end there at all.</summary>
    public bool MayLeadTo(NavigationPlace to) => !ReferenceEquals(to.Target, Target)
        && to.area.PrimaryMax - Start.PrimaryMax > leastAdvance && !to.area.Encloses(Start)
        && !IsBehind(to) && !(direction.IsVertical() && (IsBesideRows(to) || IsInListBeside(to)));

    /// <summary>The lowest comes first. Each part counts only where those before it are equal.</summary>
    public (bool IsOutOfSight, bool IsOutsideLayer, bool OnlySticksOut, bool IsInOtherRow, bool IsWayOutAbove, float Distance) Rank(
        NavigationPlace to, float perpendicularWeight)
    {
        var isInLine = to.area.IsInLineWith(Start);
        var isInOtherRow = !isInLine && direction.IsHorizontal();
        return (
            IsEntering(to) && !to.area.Overlaps(to.listArea),
            Target.Layer is { IsLeftLast: true } layer && !ReferenceEquals(to.Target.Layer, layer),
            !isInLine && to.area.PrimaryCenter <= Start.PrimaryMax,
            isInOtherRow,
            isInOtherRow && to.Target.IsWayOut,
            GetDistance(Start, to.area, direction.IsVertical() && IsInLines && to.IsInLines ? weightBetweenLines : perpendicularWeight));
    }

    /// <summary>In a list that these rows lie open over: it would scroll whatever is chosen there out of sight.</summary>
    bool IsBehind(NavigationPlace to) => IsLeaving(to) && IsEntering(to) && rowsArea.Overlaps(to.listArea);

    /// <summary>As the tabs are beside the settings.</summary>
    bool IsBesideRows(NavigationPlace to) => IsLeaving(to) && !rowsArea.IsInLineWith(to.area) && !to.Target.IsWayOut;

    /// <summary>Some rows of a long list are above or below, though the list lies beside.</summary>
    bool IsInListBeside(NavigationPlace to) =>
        !IsLeaving(to) && IsEntering(to) && Start.IsLevelWith(to.listArea) && !Start.IsInLineWith(to.listArea);

    bool IsLeaving(NavigationPlace to) => rows is not null && to.rows != rows;

    bool IsEntering(NavigationPlace to) => to.list is not null && to.list != list;

    /// <summary>The gap between them, and the offset to the side as far as they do not lie in one line.</summary>
    static float GetDistance(AxisRanges from, AxisRanges to, float perpendicularWeight)
    {
        var gap = Math.Max(0, to.PrimaryMin - from.PrimaryMax);
        var overlap = Math.Min(from.PerpendicularMax, to.PerpendicularMax) - Math.Max(from.PerpendicularMin, to.PerpendicularMin);
        var narrower = Math.Min(from.Breadth, to.Breadth);
        var aligned = narrower > 0 ? Math.Clamp(overlap / narrower, 0, 1) : overlap >= 0 ? 1 : 0;
        return gap + MathF.Abs(to.PerpendicularCenter - from.PerpendicularCenter) * perpendicularWeight * (1 - aligned);
    }

    AxisRanges GetRanges(RectTransform rect) => NavigationBestTargetBrain.GetAxisRanges(rect, direction, new Vector2(-direction.Y, direction.X));
}
