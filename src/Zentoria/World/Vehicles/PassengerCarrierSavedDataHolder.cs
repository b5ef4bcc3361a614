using Zentoria.Save.Holders;

namespace Zentoria.World.Vehicles;

public sealed class SerializablePassengerCarrierSavedData
{
    [Authored] public string? C = "";
}

/// <summary>The key of the vehicle the player rides; "" for none.</summary>
public sealed class PassengerCarrierSavedDataHolder : JsonBasedSaveData<SerializablePassengerCarrierSavedData>
{
    readonly ObservableValue<string?> _carrierKey = new();

    public ReadOnlyValue<string?> CarrierKeyProperty => _carrierKey;
    public string? CarrierKey => _carrierKey.Value;

    public void SetCarrier(string key)
    {
        _carrierKey.SetValue(key);
        Save();
    }

    public void Clear() => SetCarrier("");

    protected override void ClearContent() => _carrierKey.SetValue(null);

    protected override void Load(SerializablePassengerCarrierSavedData record) => _carrierKey.SetValue(record.C);

    protected override SerializablePassengerCarrierSavedData ToSerializableData() => new() { C = CarrierKey };
}
