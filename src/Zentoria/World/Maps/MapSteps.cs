using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Grounds;

namespace Zentoria.World.Maps;

/// <summary>Tells the player's feet what the map has beneath them.</summary>
[Requires(typeof(TileMap))]
public sealed class MapSteps : Component
{
    [Authored] GroundDetector _feet = null!;
    /// <summary>Named like the steps of the map's signs.</summary>
    [Authored] GroundData[] _grounds = [];

    TileMap map = null!;
    (MapRoom? Room, int Column, int Row) last;

    protected override void OnCreated() => map = Get<TileMap>()!;

    protected override void OnFrame()
    {
        var place = _feet.Transform.Position.ToVector2();
        var room = map.Room;
        var tile = (room, (int)(place.X - room.Bounds.Min.X), (int)(room.Bounds.Max.Y - place.Y));
        if (tile == last) return;
        last = tile;
        StandOn(AreaAt(room, place) ?? room.Ground.Kind(tile.Item2, tile.Item3).Steps);
    }

    static string? AreaAt(MapRoom room, Vector2 place) =>
        room.Areas.FirstOrDefault(x => x.Kind == MapAreaKind.Steps && x.Bounds.Contains(place))?.Name;

    void StandOn(string? steps) => _feet.StandOn(Array.Find(_grounds, x => x.Name == steps));
}
