using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.Save.Player;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Cameras;
using Zentoria.World.Directions;

namespace Zentoria.World.Maps;

/// <summary>
/// Shows the room of the map in which the player is as it is now, with the borders of its picture and what falls from its sky. The player
/// first stands on the map's start; where one arrives from elsewhere, spawn points see to that.
/// </summary>
[Requires(typeof(TileMap)), Requires(typeof(Weather))]
public sealed class WorldMap : Component
{
    /// <summary>What hangs on the wall of a room is not covered by the interface.</summary>
    const float roomForTheTask = 1.3f;

    [Authored] CameraBoundsHolder _cameraBounds = null!;
    [Authored] SceneObject _player = null!;
    [Authored] CharacterNameSavedDataHolder _playerName = null!;

    WeatherKind? weather;

    public MapScene Scene => Map.Scene;
    public MapRoom Room => Map.Room;

    TileMap Map => Get<TileMap>()!;

    protected override void OnCreated()
    {
        Map.IsNow = StoryConditions.Instance.IsNow;
        Map.Player = _playerName.CharacterName;
        _playerName.OnNameChanged.Subscribe(Rename).AddTo(this);
        StoryConditions.Instance.AnswerFor("floor", key => Room.Name == "floor" + key);
        StoryConditions.Instance.Changed.EndOfFrame().Subscribe(_ => Refresh()).AddTo(this);
        var (room, spot) = Scene.FirstSpot();
        Show(room);
        _player.Transform.Position = new Vector3(spot.At, 0);
        _player.Get<DirectionDataContainer>()!.SetDirection(spot.Facing.ToDirection());
        // On the plane one arrives in a seat.
        if (spot.Posture != MapPosture.Stands) MapPeople.SitDown(_player, spot);
    }

    protected override void OnLateFrame()
    {
        var place = _player.Transform.Position.ToVector2();
        if (!Room.Bounds.Contains(place) && Scene.RoomAt(place) is { } room) Show(room);
    }

    void Show(MapRoom room)
    {
        if (Room != room) Map.Show(Scene.Name, room.Name);
        else Refresh();
        _cameraBounds.Surround(room.Areas.FirstOrDefault(static x => x.Kind == MapAreaKind.Camera)?.Bounds ?? ViewOf(room));
        ChangeWeather();
    }

    static Bounds ViewOf(MapRoom room) => room.IsIndoors ? room.Bounds with { Max = room.Bounds.Max + new Vector2(0, roomForTheTask) } : room.Bounds;

    /// <summary>The name may stand on a door.</summary>
    void Rename(string player)
    {
        Map.Player = player;
        Map.Show(Scene.Name, Room.Name);
    }

    void Refresh()
    {
        Map.Refresh();
        ChangeWeather();
    }

    /// <summary>A small scene may have a weather of its own until it is over.</summary>
    void ChangeWeather()
    {
        var now = WeatherOf(Scene, Room);
        if (now != weather) Get<Weather>()!.Kind = now;
        weather = now;
    }

    static WeatherKind WeatherOf(MapScene scene, MapRoom room)
    {
        // Indoors one only sees it through the windows.
        if (scene.Weather is { Kind: "rain", Limits: var limits } && StoryConditions.Instance.IsNow(limits))
            return Has(MapTrait.Rain) ? WeatherKind.Rain : WeatherKind.Clear;
        return scene.Month switch
        {
            3 or 4 when Has(MapTrait.Petals) => WeatherKind.Petals,
            10 or 11 when Has(MapTrait.Leaves) => WeatherKind.Leaves,
            _ => WeatherKind.Clear,
        };

        bool Has(MapTrait trait) => room.Things.Any(x => x.Trait == trait && x.Layer != MapLayer.View);
    }
}
