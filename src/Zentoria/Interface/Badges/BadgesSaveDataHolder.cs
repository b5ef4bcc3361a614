using Zentoria.Save.Holders;

namespace Zentoria.Interface.Badges;

public sealed class BadgesSavedDataSerializable
{
    public BadgeSavedDataSerializable[]? B;
}

public sealed class BadgeSavedDataSerializable
{
    public string? K;
    public int V;
}

/// <summary>Keeps the numbers that nobody could count anew, and writes them whenever one changes.</summary>
public sealed class BadgesSaveDataHolder : JsonBasedSaveData<BadgesSavedDataSerializable>
{
    [Authored] BadgeWithEditableValueData[] _badges = [];

    readonly SerialDisposable disposable = new();

    protected override void ClearContent()
    {
        // What is cleared here must not be written into the slot that is about to be read.
        disposable.Disposable = null;
        foreach (var badge in _badges) badge.SetValue(0, forceNotify: false);
    }

    protected override void Load(BadgesSavedDataSerializable record)
    {
        foreach (var badge in _badges) badge.SetValue(Array.Find(record.B ?? [], x => x.K == badge.Key)?.V ?? 0, forceNotify: false);
        disposable.Disposable = Observable.Merge(_badges.Select(static x => x.Property.Changes)).Subscribe(_ =>
        {
            Log.Info("Save badge data");
            Save();
        });
    }

    protected override BadgesSavedDataSerializable ToSerializableData() =>
        new() { B = Array.ConvertAll(_badges, static x => new BadgeSavedDataSerializable { K = x.Key, V = x.Property.Value }) };

    protected override void OnUnloaded() => disposable.Dispose();
}
