using Zentoria.Toolkit.Utilities;
using Zentoria.World.TapToWalk;

namespace Zentoria.World.Vehicles;

/// <summary>Where somebody on foot gets on a boat, and somebody on board gets off, on the way to a place.</summary>
sealed class Crossing(PotentialPassenger player, WayFinder onFoot)
{
    const float arm = 1.5f, acrossWater = 4, fromBoard = 2.9f;

    (PassengerCarrier? Ride, Vector2 Place, Vector2? Landing) known;

    public PassengerCarrier? Ride => player.CurrentCarrier;

    /// <summary>The nearest one, if the place lies beyond the water.</summary>
    public CarrierInteractable? FindBoatTo(Vector2 place, Vector2 here)
    {
        if (Ride is not null || place.DistanceTo(here) < acrossWater) return null;
        var boats = App.Current.Scenes.FindComponents<CarrierInteractable>();
        return boats.Count == 0 || GetsThere(here, place) ? null : boats.MinBy(x => x.Transform.Position.ToVector2().DistanceTo(here));
    }

    /// <summary>The one of this name, for who does not ride already.</summary>
    public CarrierInteractable? FindRide(string key) => Ride is not null ? null
        : App.Current.Scenes.FindComponents<CarrierInteractable>().Find(x => x.GetInParents<PassengerCarrier>()!.Key == key);

    /// <summary>
    /// The landing next to the place from which one gets there. It is searched for anew only when the place has moved by more than the step
    /// that somebody who waits may take.
    /// </summary>
    public Vector2? FindLandingFor(Vector2 place)
    {
        if (known.Ride != Ride || known.Place.DistanceTo(place) > arm) known = (Ride, place, SearchLandingFor(place));
        return known.Landing;
    }

    /// <summary>Whether the vehicle itself gets so near.</summary>
    public bool GetsNear(Vector2 place, float distance) =>
        Ride!.Get<IOwnWays>()!.FindWay(Ride.Transform.Position.ToVector2(), place).Last().DistanceTo(place) < distance;

    /// <summary>Steers to the landing; whoever is there gets off.</summary>
    public void LandAt(Vector2 landing)
    {
        if (Ride!.Get<DisembarkationSpotSensor>()!.SpotAt(landing) is { } spot) spot.DisembarkAll(Ride!);
        else SteerTo(landing);
    }

    public void SteerTo(Vector2 place) => Ride!.Get<ClickToMoveController>()!.WalkTo(place);

    Vector2? SearchLandingFor(Vector2 place) =>
        App.Current.Scenes.FindComponents<PassengerDisembarkationSpot>().Select(static x => x.Transform.Position.ToVector2())
        .OrderBy(x => x.DistanceTo(place)).Where(x => GetsNear(x, fromBoard) && (x.DistanceTo(place) < arm || GetsThere(x, place))).Cast<Vector2?>()
        .FirstOrDefault();

    bool GetsThere(Vector2 from, Vector2 place) => onFoot.FindNear(from, place, arm, acrossWater) is not null;
}
