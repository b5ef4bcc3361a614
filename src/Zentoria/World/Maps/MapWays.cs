using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Contacts;
using Zentoria.World.Directions;
using Zentoria.World.Positions;

namespace Zentoria.World.Maps;

/// <summary>Opens the ways of a map: where one arrives, doors and roads into other scenes, stairs within this one.</summary>
[Requires(typeof(TileMap))]
public sealed class MapWays : Component
{
    [Authored] SpawnPointVariable _spawnPoint = null!;
    [Authored] GameSceneList _scenes = null!;
    [Authored] Template _road = null!;
    [Authored] Template _door = null!;
    [Authored] Template _stairs = null!;
    [Authored] Template _closed = null!;
    [Authored] TalkBook _talks = null!;

    const float nearBorder = .5f;
    const float nearby = 4;

    readonly Dictionary<string, (SceneObject Place, Direction2D Facing)> spots = [];
    readonly List<(MapArea Exit, SceneObject Way)> exits = [];
    StoryPresence presence = null!;
    StoryWays ways = null!;

    MapScene Map => Get<TileMap>()!.Scene;

    protected override void OnCreated()
    {
        presence = new StoryPresence(this);
        ways = new StoryWays(_talks);
        foreach (var (_, spot) in Map.AllSpots()) AddSpawnPoint(spot);
        foreach (var exit in Map.Rooms.SelectMany(static x => x.Areas).Where(static x => x.Kind == MapAreaKind.Exit))
        {
            if (exit.Scene == Map.Name) AddStairs(exit);
            else if (_scenes.Exists(exit.Scene!)) AddExit(exit);
            else Log.Error($"maps/{Map.Name}.map: an exit leads to '{exit.Scene}', which is not in the list 'all' of assets/gameScenes.xml.");
        }
    }

    /// <summary>Those that lead to where one arrives from here, if there are any: a ferry has a second door, which lets off on an island.</summary>
    public IEnumerable<SceneObject> WaysTo(string scene)
    {
        var all = exits.FindAll(x => x.Exit.Scene == scene);
        var usual = all.FindAll(static x => MapSpots.IsArrival(x.Exit.Spot!));
        return (usual.Count > 0 ? usual : all).Select(static x => x.Way);
    }

    void AddSpawnPoint(MapSpot spot)
    {
        var place = Object.AddChild(spot.Name);
        place.Transform.Position = new Vector3(spot.At, 0);
        var facing = spot.Facing.ToDirection();
        place.AddComponent(new TagedObjectSpawnPoint(new SpawnPoint(MapSpots.SpawnPointOf(spot.Name), spot.Name == MapSpots.Start), _spawnPoint, facing));
        spots[spot.Name] = (place, facing);
    }

    /// <summary>Leads out once the story does; until then it says so.</summary>
    void AddExit(MapArea exit)
    {
        var way = Make(AreNeighbours(exit.Scene!, Map.Name) ? _door : _road, exit, IsOpen);
        // A road along the border is wide, and can be entered from the side. A train is boarded only by whoever walks up to its door.
        if (BorderBehind(exit) is null) way.Get<TriggerOnWalkerWithTagEnter2D>()!.IsOpenFromTheSide = false;
        way.Get<SceneTeleporter>()!.OverrideScene(_scenes.GetScene(exit.Scene!)!, MapSpots.SpawnPointOf(exit.Spot!));
        KeepInSight(Make(_closed, exit, () => !IsOpen()), exit);
        exits.Add((exit, way));

        bool IsOpen() => ways.IsOpen(Map.Name, exit);
    }

    /// <summary>Stops whoever tries a closed way at the upper border before the edge of the picture would cut off their head.</summary>
    void KeepInSight(SceneObject closed, MapArea exit)
    {
        var room = RoomOf(exit).Bounds;
        if (!TileMap.IsAtTop(exit, room)) return;
        var wall = new Bounds(new(exit.Bounds.Min.X, room.Max.Y - TileMap.Head), new(exit.Bounds.Max.X, room.Max.Y));
        closed.AddComponent(new BoxCollider { Offset = wall.Center - exit.Bounds.Center, Size = wall.Size });
        var notice = closed.Get<BoxCollider>()!;
        (notice.Offset, notice.Size) = (wall.Center - exit.Bounds.Center, wall.Size + new Vector2(0, .4f));
    }

    SceneObject Make(Template template, MapArea exit, Func<bool> isThere)
    {
        var way = template.Build();
        way.Name = $"To {exit.Scene}/{exit.Spot}";
        way.Get<BoxCollider>()!.Size = exit.Bounds.Size;
        way.Get<TriggerOnWalkerWithTagEnter2D>()!.Direction = DirectionInto(exit);
        presence.Add(way, exit.Bounds.Center, isThere);
        return way;
    }

    void AddStairs(MapArea stairs)
    {
        var (place, facing) = spots[stairs.Spot!];
        var way = SceneObject.Instantiate(_stairs, Object).Get<DirectionalObjectTeleporterOnContact>()!;
        way.Object.Name = $"To {stairs.Scene}/{stairs.Spot}";
        way.Get<BoxCollider>()!.Size = stairs.Bounds.Size;
        way.Direction = DirectionInto(stairs) ?? facing;
        way.IsOpenToAllSides = stairs.AnySide;
        way.OverrideDestination(place, facing);
        presence.Add(way.Object, stairs.Bounds.Center, stairs.Limits);
    }

    /// <summary>
    /// Whoever passes by does not go in: one walks towards the border of the room, or the other way from how one comes out.
    /// </summary>
    Direction2D? DirectionInto(MapArea exit) => BorderBehind(exit) ?? SpotBefore(exit)?.Facing.ToDirection().GetOpposite();

    /// <summary>Where one stands on coming out: close by, looking away from it.</summary>
    MapSpot? SpotBefore(MapArea exit)
    {
        var door = exit.Bounds.Center;
        return RoomOf(exit).Spots
            .Where(x => !x.Hidden && x.At.DistanceTo(door) < nearby && (x.At - door).ToDirection() == x.Facing.ToDirection())
            .OrderByDescending(static x => MapSpots.IsArrival(x.Name)).ThenBy(x => x.At.DistanceTo(door)).FirstOrDefault();
    }

    Direction2D? BorderBehind(MapArea exit)
    {
        var (box, border) = (exit.Bounds, RoomOf(exit).Bounds.Grown(-nearBorder));
        if (box.Min.X < border.Min.X) return Direction2D.Left;
        if (box.Max.X > border.Max.X) return Direction2D.Right;
        if (box.Min.Y < border.Min.Y) return Direction2D.Down;
        return box.Max.Y > border.Max.Y ? Direction2D.Up : null;
    }

    MapRoom RoomOf(MapArea exit) => Map.Rooms.First(x => x.Areas.Contains(exit));

    /// <summary>A house is called like its town, with its own name behind.</summary>
    static bool AreNeighbours(string a, string b) => a.StartsWith(b, StringComparison.Ordinal) || b.StartsWith(a, StringComparison.Ordinal);
}
