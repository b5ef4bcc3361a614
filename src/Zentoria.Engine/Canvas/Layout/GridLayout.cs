/*
 * Places children in equal cells by their index, counting columns first and rows after. The column
 * count may come from the width inside, so the horizontal pass must be done before the vertical
 * one counts its rows.
 */
using System.Numerics;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Layout;

/// <summary>Children in cells of one size, row after row.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Authored] Vector2 _cellSize = new(100);
    [Authored] int _columns;
    [Authored] bool _stretch;

    public Vector2 CellSize { get => _cellSize; set => Set(ref _cellSize, value); }

    /// <summary>Cells of a row; 0 takes as many as fit.</summary>
    public int Columns { get => _columns; set => Set(ref _columns, value); }

    /// <summary>Cells grow until they fill the room; none becomes smaller.</summary>
    public bool Stretch { get => _stretch; set => Set(ref _stretch, value); }

    /// <summary>
    /// One spacing is added because the last cell needs none after it: 320 wide with cells of 100
    /// and spacing 10 gives 330 / 110, so 3.
    /// </summary>
    int UsedColumns => _columns > 0 ? _columns : Math.Max(1, (int)((Inner(Axis.Horizontal) + Spacing.X + .01f) / (_cellSize.X + Spacing.X)));

    internal override float ContentSize(Axis axis)
    {
        CollectMembers();
        return Length(axis, CellsAlong(axis), OwnSize(axis)) + PaddingOf(axis);
    }

    internal override void Arrange(Axis axis)
    {
        CollectMembers();
        var cells = CellsAlong(axis);
        var size = OwnSize(axis);
        // With 340 inside, 3 cells and gaps of 10, each grows to 320 / 3. Without children there
        // is nothing to divide by.
        if (_stretch && cells > 0) size = Math.Max(size, (Inner(axis) - Length(axis, cells, 0)) / cells);
        var start = Start(axis, Length(axis, cells, size));
        var columns = UsedColumns;
        for (var i = 0; i < Members.Count; i++)
            Put(Members[i], axis, start + (axis == Axis.Horizontal ? i % columns : i / columns) * (size + Gap(axis)), size);
    }

    int CellsAlong(Axis axis)
    {
        var columns = UsedColumns;
        // Rows are rounded up: 7 children in 3 columns take 3. A single row shorter than the
        // column count only counts the cells it has.
        return axis == Axis.Horizontal ? Math.Min(columns, Members.Count) : (Members.Count + columns - 1) / columns;
    }

    float OwnSize(Axis axis) => axis == Axis.Horizontal ? _cellSize.X : _cellSize.Y;

    float Length(Axis axis, int cells, float size) => cells * size + Gap(axis) * Math.Max(0, cells - 1);
}
