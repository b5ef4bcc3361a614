using Zentoria.Save.Holders;

namespace Zentoria.Interface.Features;

public sealed class SerializableFeaturesSaveData
{
    /// <summary>Keys of the unlocked features.</summary>
    public string[]? F;
}

/// <summary>The features that are open.</summary>
public sealed class FeaturesSavedDataHolder : JsonBasedSaveData<SerializableFeaturesSaveData>
{
    readonly Subject<FeatureData> onFeatureUnlocked = new();
    readonly ObservableList<string> features = new();

    public Observable<FeatureData> OnFeatureUnlocked => onFeatureUnlocked;
    public ObservableList<string> Features => features;

    public bool IsFeatureUnlocked(string featureKey) => features.Contains(featureKey);

    public bool IsFeatureUnlocked(FeatureData feature) => IsFeatureUnlocked(feature.Key);

    public void UnlockFeature(FeatureData feature, bool save)
    {
        if (IsFeatureUnlocked(feature)) return;
        features.Add(feature.Key);
        onFeatureUnlocked.OnNext(feature);
        if (save) Save();
    }

    protected override void ClearContent() => features.Clear();

    protected override void Load(SerializableFeaturesSaveData record) => features.AddRange(record.F ?? []);

    protected override SerializableFeaturesSaveData ToSerializableData() => new() { F = [.. features.Distinct()] };
}

/// <summary>Answers for features that one knows by their key only.</summary>
public sealed class FeaturesUnlockedAccessor : Singleton<FeaturesUnlockedAccessor>
{
    [Authored] FeaturesSavedDataHolder _featureSaveData = null!;

    public bool IsUnlocked(string featureKey) => _featureSaveData.IsFeatureUnlocked(featureKey);
}
