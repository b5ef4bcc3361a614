using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;

namespace Zentoria.World.Vehicles;

/// <summary>Where one of the passengers gets off.</summary>
public sealed record PassengerDisembarkInfo(PotentialPassenger Passenger, SceneObject? Parent, Vector2 LocalPosition, Direction2D Direction);

/// <summary>A shore, a stop: beside it the passengers can leave.</summary>
public sealed class PassengerDisembarkationSpot : Component
{
    [Authored] PassengerDisembarkInfo[] _passengers = [];

    readonly Subject<Unit> onDisembark = new();
    readonly Subject<PassengerDisembarkInfo> onPassengerDisembark = new();

    public PassengerDisembarkationSpot() { }

    public PassengerDisembarkationSpot(params PassengerDisembarkInfo[] passengers) => _passengers = passengers;

    public Observable<Unit> OnDisembark => onDisembark;
    public Observable<PassengerDisembarkInfo> OnPassengerDisembark => onPassengerDisembark;

    public void DisembarkAll(PassengerCarrier carrier)
    {
        foreach (var passenger in _passengers)
            if (carrier.ReleasePassenger(passenger)) onPassengerDisembark.OnNext(passenger);
        onDisembark.OnNext(Unit.Default);
    }
}

/// <summary>Knows where the vehicle is now beside a spot to get off.</summary>
[Requires(typeof(PassengerCarrier))]
public sealed class DisembarkationSpotSensor : Component
{
    readonly ObservableValue<PassengerDisembarkationSpot?> detectedSpot = new();
    readonly HashSet<PassengerDisembarkationSpot> detectedSpots = [];

    /// <summary>Right behind something high one would seem to sit on it still: how far to each side, and how far behind.</summary>
    [Authored] Vector2 _hides;

    PassengerCarrier? carrier;

    public PassengerCarrier Carrier => carrier ??= Get<PassengerCarrier>()!;

    /// <summary>The landing that was reached last.</summary>
    public ReadOnlyValue<PassengerDisembarkationSpot?> DetectedSpot => detectedSpot;

    /// <summary>On narrow water both banks are in reach: rather where one is seen to have got off, then the nearer one.</summary>
    public PassengerDisembarkationSpot? NearestSpot =>
        detectedSpots.MinBy(x => (IsHidden(x), Vector3.DistanceSquared(x.Transform.Position, Transform.Position)));

    public PassengerDisembarkationSpot? SpotAt(Vector2 place) => detectedSpots.FirstOrDefault(x => x.Transform.Position.ToVector2() == place);

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Get<PassengerDisembarkationSpot>() is { } spot) AddSpot(spot);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Object.Get<PassengerDisembarkationSpot>() is { } spot) RemoveSpot(spot);
    }

    public void AddSpot(PassengerDisembarkationSpot spot)
    {
        detectedSpots.Add(spot);
        detectedSpot.SetValue(spot);
    }

    public void RemoveSpot(PassengerDisembarkationSpot spot)
    {
        if (detectedSpots.Remove(spot)) detectedSpot.SetValue(detectedSpots.FirstOrDefault());
    }

    bool IsHidden(PassengerDisembarkationSpot spot)
    {
        var from = spot.Transform.Position - Transform.Position;
        return from.Y > 0 && from.Y < _hides.Y && Math.Abs(from.X) < _hides.X;
    }
}
