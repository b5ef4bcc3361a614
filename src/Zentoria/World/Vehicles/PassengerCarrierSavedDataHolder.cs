using Zentoria.Save.Holders;

namespace Zentoria.World.Vehicles;

public sealed class SerializablePassengerCarrierSavedData
{
    [Authored] public string? C = "";
}

/// <summary>The key of the vehicle the player rides; "" for none.</summary>
public sealed class PassengerCarrierSavedDataHolder : JsonBasedSaveData<SerializablePassengerCarrierSavedData>
{
    readonly ObservableValue<string?> carrierKey = new();

    public ReadOnlyValue<string?> CarrierKeyProperty => carrierKey;
    public string? CarrierKey => carrierKey.Value;

    public void SetCarrier(string key)
    {
        carrierKey.SetValue(key);
        Save();
    }

    public void Clear() => SetCarrier("");

    protected override void ClearContent() => carrierKey.SetValue(null);

    protected override void Load(SerializablePassengerCarrierSavedData record) => carrierKey.SetValue(record.C);

    protected override SerializablePassengerCarrierSavedData ToSerializableData() => new() { C = CarrierKey };
}
