/*
 * Places children one after another and wraps them into lines by the width at hand. The horizontal
 * pass must come first: it gives each child its width, which BreakLines reads to fill the shared
 * list of lines. The vertical pass then sets both the final x and y.
 */
using System.Numerics;

namespace Zentoria.Engine.Canvas.Layout;

/// <summary>Children side by side like words: what does not fit begins a new line.</summary>
public sealed class FlowLayout : LayoutGroup
{
    readonly List<(int First, int Count, float Width, float Height)> lines = [];

    internal override float ContentSize(Axis axis)
    {
        CollectMembers();
        if (axis == Axis.Horizontal)
        {
            // Asks for the width of a single line; wrapping comes only from having less room.
            var width = Gap(axis) * Math.Max(0, Members.Count - 1);
            foreach (var child in Members) width += CanvasLayout.Measure(child, axis);
            return width + PaddingOf(axis);
        }
        BreakLines();
        var height = Gap(axis) * Math.Max(0, lines.Count - 1);
        foreach (var line in lines) height += line.Height;
        return height + PaddingOf(axis);
    }

    internal override void Arrange(Axis axis)
    {
        CollectMembers();
        if (axis == Axis.Horizontal)
        {
            // Widths first: they decide the heights, and those the lines.
            foreach (var child in Members) Put(child, axis, 0, CanvasLayout.Measure(child, axis));
            return;
        }
        BreakLines();
        var top = Start(axis, ContentSize(axis) - PaddingOf(axis));
        foreach (var line in lines)
        {
            // Each line starts by its own width, so a short one is aligned for itself.
            var left = Start(Axis.Horizontal, line.Width);
            for (var i = line.First; i < line.First + line.Count; i++)
            {
                var size = new Vector2(Members[i].Width, CanvasLayout.Measure(Members[i], axis));
                Put(Members[i], Axis.Horizontal, left, size.X);
                // Centred in its line: a child of 20 in a line of 40 lies 10 below the top.
                Put(Members[i], axis, top + (line.Height - size.Y) / 2, size.Y);
                left += size.X + Gap(Axis.Horizontal);
            }
            top += line.Height + Gap(axis);
        }
    }

    /// <summary>
    /// A child that clings takes the one before it along, but one child stays behind in the old
    /// line. With room 100, gap 5 and widths 40, 40, 30, the third would reach 120; if it clings,
    /// the lines are 40 and 75 wide.
    /// </summary>
    void BreakLines()
    {
        lines.Clear();
        // The small extra keeps rounding from wrapping a line that just fits.
        var room = Inner(Axis.Horizontal) + .01f;
        var (first, width, height) = (0, 0f, 0f);
        for (var i = 0; i < Members.Count; i++)
        {
            var size = new Vector2(Members[i].Width, CanvasLayout.Measure(Members[i], Axis.Vertical));
            var longer = i == first ? size.X : width + Gap(Axis.Horizontal) + size.X;
            if (i > first && longer > room)
            {
                while (i - 1 > first && Members[i].Element is { ClingsToPrevious: true }) width -= Gap(Axis.Horizontal) + Members[--i].Width;
                lines.Add((first, i - first, width, height));
                (first, longer, height) = (i, Members[i].Width, 0);
            }
            width = longer;
            height = Math.Max(height, size.Y);
        }
        if (first < Members.Count) lines.Add((first, Members.Count - first, width, height));
    }
}
