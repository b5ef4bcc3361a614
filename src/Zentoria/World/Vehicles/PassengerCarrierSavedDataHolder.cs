using Zentoria.Save.Holders;

namespace Zentoria.World.Vehicles;

public sealed class SerializablePassengerCarrierSavedData
{
    [Authored] public string? C = "";
    /// <summary>Vehicles that the player has left somewhere.</summary>
    [Authored] public SerializableLeftVehicle[]? L = [];
}

public sealed class SerializableLeftVehicle
{
    public string? K;
    public float X;
    public float Y;
}

/// <summary>The key of the vehicle the player rides, "" for none, and where the others wait that were left on the way.</summary>
public sealed class PassengerCarrierSavedDataHolder : JsonBasedSaveData<SerializablePassengerCarrierSavedData>
{
    readonly ObservableValue<string?> carrierKey = new();
    readonly Dictionary<string, Vector2> left = [];

    public ReadOnlyValue<string?> CarrierKeyProperty => carrierKey;
    public string? CarrierKey => carrierKey.Value;

    public void SetCarrier(string key)
    {
        carrierKey.SetValue(key);
        Save();
    }

    /// <summary>Where the player got off. It waits there until somebody comes from elsewhere.</summary>
    public void Leave(string key, Vector2 place)
    {
        left[key] = place;
        SetCarrier("");
    }

    public Vector2? PlaceOf(string key) => left.TryGetValue(key, out var place) ? place : null;

    public void Clear() => SetCarrier("");

    /// <summary>Whoever comes from elsewhere comes on foot, and finds the vehicles at home.</summary>
    public void Forget()
    {
        if (left.Count == 0 && string.IsNullOrEmpty(CarrierKey)) return;
        left.Clear();
        SetCarrier("");
    }

    protected override void ClearContent()
    {
        carrierKey.SetValue(null);
        left.Clear();
    }

    protected override void Load(SerializablePassengerCarrierSavedData record)
    {
        carrierKey.SetValue(record.C);
        foreach (var vehicle in record.L ?? []) left[vehicle.K ?? ""] = new Vector2(vehicle.X, vehicle.Y);
    }

    protected override SerializablePassengerCarrierSavedData ToSerializableData() => new()
    {
        C = CarrierKey,
        L = [.. left.Select(static x => new SerializableLeftVehicle { K = x.Key, X = x.Value.X, Y = x.Value.Y })],
    };
}
