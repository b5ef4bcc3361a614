using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.World.Directions;
using Zentoria.World.Maps;

namespace Zentoria.World.Vehicles;

/// <summary>
/// Lays each vehicle of a map on the spot of its name. It goes as far as the map says, and the player gets off wherever there
/// is a shore.
/// </summary>
[Requires(typeof(TileMap))]
public sealed class MapVehicles : Component
{
    const string templates = "world/vehicles/";

    /// <summary>Only vehicles feel it.</summary>
    const int layer = 4;

    [Authored] SceneObject _player = null!;

    protected override void OnCreated()
    {
        var map = Get<TileMap>()!.Scene;
        foreach (var room in map.Rooms)
            foreach (var area in room.Areas.Where(static x => x.Kind == MapAreaKind.Boat))
                if (room.Spot(area.Name) is { } spot && ContentLibrary.Current.Find<Template>(templates + area.Name) is { } template) Add(template, spot, room, area);
    }

    void Add(Template template, MapSpot spot, MapRoom room, MapArea area)
    {
        var vehicle = SceneObject.Instantiate(template, Object);
        vehicle.Name = area.Name;
        vehicle.Transform.Position = new Vector3(spot.At, 0);
        vehicle.Get<DirectionDataContainer>()!.SetDirection(spot.Facing.ToDirection());
        var player = _player.Get<PotentialPassenger>()!;
        vehicle.GetInChildren<CarrierInteractable>()!.OverridePassengers(player);

        var waters = new VehicleWaters(room, new(room, static limits => limits.From is null), area.Bounds);
        vehicle.AddComponent(new WaterKeeper(waters));
        foreach (var (place, facing) in waters.Landings()) AddLanding(place, facing, player);
    }

    void AddLanding(Vector2 place, Direction2D facing, PotentialPassenger player)
    {
        var landing = Object.AddChild("Landing");
        landing.Layer = layer;
        landing.Transform.Position = new Vector3(place, 0);
        landing.AddComponent(new PassengerDisembarkationSpot(new PassengerDisembarkInfo(player, _player.Parent, place, facing)));
        landing.AddComponent(new BoxCollider { Size = Vector2.One, IsTrigger = true });
    }
}
