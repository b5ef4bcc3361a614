using System.Numerics;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Layout;

/// <summary>Children in cells of one size, row after row.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Authored] Vector2 _cellSize = new(100);
    [Authored] int _columns;

    public Vector2 CellSize { get => _cellSize; set => Set(ref _cellSize, value); }

    /// <summary>Cells of a row; 0 takes as many as fit.</summary>
    public int Columns { get => _columns; set => Set(ref _columns, value); }

    int UsedColumns => _columns > 0 ? _columns : Math.Max(1, (int)((Inner(Axis.Horizontal) + Spacing.X + .01f) / (_cellSize.X + Spacing.X)));

    internal override float ContentSize(Axis axis)
    {
        CollectMembers();
        var columns = UsedColumns;
        var cells = axis == Axis.Horizontal ? Math.Min(columns, Members.Count) : (Members.Count + columns - 1) / columns;
        return Length(axis, cells) + PaddingOf(axis);
    }

    internal override void Arrange(Axis axis)
    {
        CollectMembers();
        var columns = UsedColumns;
        var cells = axis == Axis.Horizontal ? Math.Min(columns, Members.Count) : (Members.Count + columns - 1) / columns;
        var start = Start(axis, Length(axis, cells));
        var size = axis == Axis.Horizontal ? _cellSize.X : _cellSize.Y;
        for (var i = 0; i < Members.Count; i++)
            Put(Members[i], axis, start + (axis == Axis.Horizontal ? i % columns : i / columns) * (size + Gap(axis)), size);
    }

    float Length(Axis axis, int cells) => cells * (axis == Axis.Horizontal ? _cellSize.X : _cellSize.Y) + Gap(axis) * Math.Max(0, cells - 1);
}
