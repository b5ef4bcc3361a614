using System.Numerics;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Core;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Maps;

namespace Zentoria.Engine.World.Components;

/// <summary>Shows a room of a map with its ground and things, and lets nobody walk through its walls.</summary>
public sealed class TileMap : Component
{
    [Authored] string _map = "";
    [Authored] string _room = "";
    [Authored] bool _isLit = true;
    [Authored] bool _withPassersBy = true;

    /// <summary>Whoever stood higher would be cut off by the upper border.</summary>
    public const float Head = 1.9f;

    /// <summary>Whoever stood nearer would be cut off by a border at the side.</summary>
    const float shoulder = .3f;

    MapStage? stage;
    MapRoom? room;
    SceneObject? walls;
    float? hour;

    /// <summary>Whether the story stands between two limits. Set it before the map appears; <see cref="Refresh"/> asks again.</summary>
    public Func<MapLimits, bool> IsNow { get; set; } = static limits => limits.From is null;

    /// <summary>Stands where a thing writes #PLAYER. Set it before the map appears.</summary>
    public string Player { get; set; } = "";

    /// <summary>Off, a dark room is shown in its plain colours, for players who want no effects of light.</summary>
    public bool IsLit
    {
        get => _isLit;
        set
        {
            _isLit = value;
            stage?.SetLight(value, hour);
        }
    }

    /// <summary>In place of the map's own hour, while a scene wants another.</summary>
    public float? Hour
    {
        get => hour;
        set
        {
            hour = value;
            stage?.SetLight(_isLit, value);
        }
    }

    public MapScene Scene => WorldSystem.Instance.Maps.Load(_map);

    /// <summary>The room that is seen: the authored one, or the first.</summary>
    public MapRoom Room => room ??= Scene.Rooms.FirstOrDefault(x => x.Name == _room) ?? Scene.Rooms[0];

    /// <summary>Where feet find room at this point of the story.</summary>
    public MapFloor Floor { get; private set; } = null!;

    public void Show(string map, string roomName = "")
    {
        (_map, _room, room) = (map, roomName, null);
        if (stage is null) return;
        Close();
        Open();
    }

    /// <summary>Follows the story: things, lights and walls that come and go with it.</summary>
    public void Refresh()
    {
        stage?.Refresh();
        stage?.SetLight(_isLit, hour);
        BuildWalls();
    }

    /// <summary>Where a thing that wanders about is at this moment.</summary>
    public Vector2 WhereIs(MapPlace place) => stage?.WhereIs(place) ?? place.At;

    /// <summary>A scene takes one of the map's things away; its feet stay in the way.</summary>
    public void Take(string drawing)
    {
        stage?.Take(drawing);
        stage?.SetLight(_isLit, hour);
    }

    public void PutBack()
    {
        stage?.PutBack();
        stage?.SetLight(_isLit, hour);
    }

    /// <summary>Before anybody is dressed.</summary>
    protected override void OnCreated() => WorldSystem.Instance.IsShoeless = _map != "" && Scene.IsShoeless;

    protected override void OnEnabled() => Open();

    protected override void OnDisabled() => Close();

    void Open()
    {
        var world = WorldSystem.Instance;
        stage = new MapStage(world.View, world.Art, world.People, world.Sprites, Scene, Room, limits => IsNow(limits), _withPassersBy, Player);
        stage.SetLight(_isLit, hour);
        if (world.Camera is { } camera) world.View.Prepare(camera.View.Tile);
        BuildWalls();
    }

    void Close()
    {
        stage?.Dispose();
        stage = null;
        walls?.DestroyNow();
        walls = null;
    }

    void BuildWalls()
    {
        WorldSystem.Instance.Floor = Floor = new MapFloor(Room, limits => IsNow(limits));
        walls?.DestroyNow();
        walls = new SceneObject("Walls") { Layer = Object.Layer };
        foreach (var wall in Floor.Walls().Concat(Border(Room.Bounds)).Concat(Top(Room)))
            walls.AddComponent(new BoxCollider { Offset = wall.Center, Size = wall.Size });
        walls.SetParent(Object);
    }

    public static bool IsAtTop(MapArea way, Bounds room) => way.Kind == MapAreaKind.Exit && way.Bounds.Max.Y > room.Max.Y - .1f;

    /// <summary>Between the ways that lead out there.</summary>
    static IEnumerable<Bounds> Top(MapRoom room)
    {
        var (from, border) = (room.Bounds.Min.X, room.Bounds.Max);
        foreach (var way in room.Areas.Where(x => IsAtTop(x, room.Bounds)).OrderBy(static x => x.Bounds.Min.X))
        {
            if (way.Bounds.Min.X > from) yield return new Bounds(new(from, border.Y - Head), new(way.Bounds.Min.X, border.Y));
            from = way.Bounds.Max.X;
        }
        if (from < border.X) yield return new Bounds(new(from, border.Y - Head), border);
    }

    /// <summary>Four walls around the room, since nothing is beyond it.</summary>
    static Bounds[] Border(Bounds room)
    {
        var outside = room.Grown(1);
        return
        [
            new(outside.Min, new(room.Min.X + shoulder, outside.Max.Y)), new(new(room.Max.X - shoulder, outside.Min.Y), outside.Max),
            new(outside.Min, new(outside.Max.X, room.Min.Y)), new(new(outside.Min.X, room.Max.Y), outside.Max),
        ];
    }
}
