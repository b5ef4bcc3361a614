using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Maps;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Maps;
using Zentoria.World.Positions;

namespace Zentoria.World.Vehicles;

/// <summary>
/// Lays each vehicle of a map on the spot of its name. It goes as far as the map says, and the player gets off wherever there
/// is a shore. A talk begins the ride with <c>ride camel</c>. Whoever comes back into the game finds it where it was left.
/// </summary>
[Requires(typeof(TileMap)), Requires(typeof(MapCompanions))]
public sealed class MapVehicles : Component
{
    const string templates = "world/vehicles/";

    /// <summary>The layer of what only vehicles feel.</summary>
    const int layer = 4;

    [Authored] SceneObject _player = null!;
    [Authored] PassengerCarrierSavedDataHolder _saved = null!;
    [Authored] PlayerPositionSavedDataHolder _position = null!;
    [Authored] GameSceneList _scenes = null!;
    [Authored] SpawnPointVariable _spawnPoint = null!;

    StoryPresence presence = null!;

    protected override void OnCreated()
    {
        presence = new StoryPresence(this);
        StoryStarts.Instance.StartWith("ride", key => VehicleCalled(key)!.GetInChildren<CarrierInteractable>(includeInactive: true)!.Boarding());
        StoryConditions.Instance.AnswerFor("on", key => VehicleCalled(key)?.ContainsPlayer() == true);
        var map = Get<TileMap>()!.Scene;
        var isBack = _spawnPoint.IsNotDefined() && !_position.IsUnknow() && _position.SceneTag == _scenes.GetTag(map.Name);
        if (!isBack && !_position.IsAway) _saved.Forget();
        foreach (var room in map.Rooms)
            foreach (var area in room.Areas.Where(static x => x.Kind == MapAreaKind.Boat))
                if (room.Spot(area.Name) is { } spot && ContentLibrary.Current.Find<Template>(templates + area.Name) is { } template)
                    Add(template, spot, room, area);
    }

    void Add(Template template, MapSpot spot, MapRoom room, MapArea area)
    {
        var vehicle = template.Build();
        vehicle.Name = area.Name;
        vehicle.Get<DirectionDataContainer>()!.InitDirection = spot.Facing.ToDirection();
        var player = _player.Get<PotentialPassenger>()!;
        vehicle.GetInChildren<CarrierInteractable>(includeInactive: true)!.OverridePassengers(player);

        var floor = new MapFloor(room, IsThereFromTheStart);
        var waters = new VehicleWaters(room, floor, area.Bounds, spot.At, vehicle.GetInChildren<HullTurner>(includeInactive: true)!);
        vehicle.AddComponent(new WaterKeeper(waters));
        var carrier = vehicle.Get<PassengerCarrier>()!;
        carrier.Passengers.Added.Where(static x => x.Value.IsPlayer).Subscribe(_ => BringCompanions(carrier)).AddTo(this);
        carrier.Passengers.Removed.Where(static x => x.Value.IsPlayer).EndOfFrame().Subscribe(_ => LetCompanionsOff(carrier)).AddTo(this);
        carrier.Passengers.CountValue.Changes.EndOfFrame().Subscribe(static _ => StoryConditions.Instance.NotifyChange()).AddTo(this);
        presence.Add(vehicle, _saved.PlaceOf(area.Name) is { } left && waters.HasRoom(left) ? left : spot.At, area.Limits);
        foreach (var (place, facing) in waters.Landings()) AddLanding(place, facing, player);

        // What the story adds later is not in its way, nor what goes when the vehicle comes.
        bool IsThereFromTheStart(MapLimits thing) => thing.From is null && thing.Until?.Split(' ').Contains(area.Limits.From) != true;
    }

    void BringCompanions(PassengerCarrier carrier)
    {
        foreach (var companion in Get<MapCompanions>()!.People) carrier.AddPassenger(companion.Get<PotentialPassenger>()!, null);
    }

    /// <summary>They step ashore where the player did.</summary>
    void LetCompanionsOff(PassengerCarrier carrier)
    {
        foreach (var companion in carrier.Passengers.OfType<PotentialPassenger>().ToArray())
            carrier.ReleasePassenger(
                new PassengerDisembarkInfo(companion, Object, _player.Transform.Position.ToVector2(), _player.Get<DirectionDataContainer>()!.CurrentDirection));
    }

    PassengerCarrier? VehicleCalled(string key) => Object.Children.Select(static x => x.Get<PassengerCarrier>()).FirstOrDefault(x => x?.Key == key);

    void AddLanding(Vector2 place, Direction2D facing, PotentialPassenger player)
    {
        var landing = Object.AddChild("Landing");
        landing.Layer = layer;
        landing.Transform.Position = new Vector3(place, 0);
        landing.AddComponent(new PassengerDisembarkationSpot(new PassengerDisembarkInfo(player, _player.Parent, place, facing)));
        landing.AddComponent(new BoxCollider { Size = Vector2.One, IsTrigger = true });
    }
}
