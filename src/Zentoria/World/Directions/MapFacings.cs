using Zentoria.Engine.Content.Maps;

namespace Zentoria.World.Directions;

/// <summary>Maps and drawings have a word of their own for where somebody looks.</summary>
public static class MapFacings
{
    public static MapFacing ToFacing(this Direction2D direction) => direction switch
    {
        Direction2D.Up => MapFacing.Up,
        Direction2D.Left => MapFacing.Left,
        Direction2D.Right => MapFacing.Right,
        _ => MapFacing.Down,
    };

    public static Direction2D ToDirection(this MapFacing facing) => facing switch
    {
        MapFacing.Up => Direction2D.Up,
        MapFacing.Left => Direction2D.Left,
        MapFacing.Right => Direction2D.Right,
        _ => Direction2D.Down,
    };
}
