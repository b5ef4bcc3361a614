using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.World.Cameras;
using Zentoria.World.Directions;

namespace Zentoria.World.Maps;

/// <summary>Leads through the rooms of the map beside it: where one arrives, what the picture may show, what falls from the sky.</summary>
[Requires(typeof(TileMap)), Requires(typeof(Weather))]
public sealed class WorldMap : Component
{
    const string StartSpot = "start";

    [Authored] CameraBoundsHolder _cameraBounds = null!;
    [Authored] SceneObject _player = null!;

    TileMap map = null!;

    IEnumerable<(MapRoom Room, MapSpot Spot)> Spots => map.Scene.Rooms.SelectMany(static room => room.Spots, static (room, spot) => (room, spot));

    protected override void OnCreated()
    {
        map = Get<TileMap>()!;
        var (room, spot) = FirstSpot();
        Show(room);
        _player.Transform.Position = new Vector3(spot.At, 0);
        _player.Get<DirectionDataContainer>()!.SetDirection(spot.Facing.ToDirection());
    }

    /// <summary>Many houses have no start of their own: one comes in by a door.</summary>
    (MapRoom Room, MapSpot Spot) FirstSpot() => Spots
        .OrderBy(static x => x.Spot.Name == StartSpot ? 0 : x.Spot.Name.StartsWith("from", StringComparison.Ordinal) ? 1 : 2)
        .First();

    void Show(MapRoom room)
    {
        if (map.Room != room) map.Show(map.Scene.Name, room.Name);
        _cameraBounds.Surround(room.Bounds);
        Get<Weather>()!.Kind = WeatherOf(map.Scene, room);
    }

    static WeatherKind WeatherOf(MapScene scene, MapRoom room)
    {
        if (scene.Weather == "rain") return WeatherKind.Rain;
        return scene.Month switch
        {
            3 or 4 when Grows("cherry_tree") => WeatherKind.Petals,
            10 or 11 when Grows("maple") || Grows("ginkgo") => WeatherKind.Leaves,
            _ => WeatherKind.Clear,
        };

        bool Grows(string tree) => room.Things.SelectMany(static x => x.Places).Any(x => x.File.StartsWith("props/" + tree, StringComparison.Ordinal));
    }
}
