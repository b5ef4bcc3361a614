using Zentoria.Engine.Physics;

namespace Zentoria.World.Vehicles;

/// <summary>A vehicle: whoever is on board neither walks nor bumps into anything until leaving.</summary>
public sealed class PassengerCarrier : Component
{
    [Authored] string _key = "";

    readonly ObservableList<IPassenger> passengers = new();
    readonly Dictionary<IPassenger, PassengerBoardedInfo> passengersBoardedInfo = [];

    public PassengerCarrier() { }

    public PassengerCarrier(string key) => _key = key;

    /// <summary>Saves know the vehicle by it.</summary>
    public string Key => _key;

    /// <summary>In the order of boarding.</summary>
    public ObservableList<IPassenger> Passengers => passengers;

    public bool ContainsPassenger(IPassenger passenger) => passengers.Any(x => x.Object == passenger.Object);

    public bool ContainsPlayer() => passengers.Any(static x => x.IsPlayer);

    /// <param name="boarderInfo">What somebody was like before boarding the vehicle they come from.</param>
    public void AddPassenger(IPassenger passenger, PassengerBoardedInfo? boarderInfo)
    {
        if (ContainsPassenger(passenger)) return;
        passengers.Add(passenger);
        passengersBoardedInfo[passenger] = boarderInfo ?? PassengerBoardedInfo.Of(passenger.Object);
        passenger.Board(this);
        AttachPassenger(passenger);
    }

    public PassengerBoardedInfo? GetBoardedInfo(IPassenger passenger) => passengersBoardedInfo.GetValueOrDefault(passenger);

    public void AttachPassenger(IPassenger passenger)
    {
        foreach (var collider in passenger.Object.GetAllInChildren<Collider>()) collider.Enabled = false;
        passenger.Object.Get<Body>()?.IsSimulated = false;
    }

    public void LetPassengerFree(IPassenger passenger)
    {
        if (GetBoardedInfo(passenger) is not { } before) return;
        foreach (var collider in passenger.Object.GetAllInChildren<Collider>())
            if (before.ColliderInitStates.TryGetValue(collider, out var isEnabled)) collider.Enabled = isEnabled;
        passenger.Object.Get<Body>()?.IsSimulated = before.IsRigibodyActive;
    }

    /// <summary>False when the passenger is not on board.</summary>
    public bool ReleasePassenger(PassengerDisembarkInfo info)
    {
        var passenger = info.Passenger;
        if (passengers.FirstOrDefault(x => x.Object == passenger.Object) is not { } rider) return false;
        passengers.Remove(rider);
        passenger.Object.SetParent(info.Parent);
        passenger.Transform.LocalPosition = new Vector3(info.LocalPosition, 0);
        passenger.RestoreDefaultSortingLayer();
        passenger.DirectionData?.SetDirection(info.Direction);
        LetPassengerFree(passenger);
        passenger.Unboard(this);
        return true;
    }

    /// <summary>How somebody stood in the world before.</summary>
    public sealed record PassengerBoardedInfo(Dictionary<Collider, bool> ColliderInitStates, bool IsRigibodyActive)
    {
        internal static PassengerBoardedInfo Of(SceneObject passenger) => new(
            passenger.GetAllInChildren<Collider>(includeInactive: true).ToDictionary(static x => x, static x => x.Enabled),
            passenger.Get<Body>()?.IsSimulated ?? false);
    }
}
