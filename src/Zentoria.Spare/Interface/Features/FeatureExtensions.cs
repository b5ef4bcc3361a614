namespace Zentoria.Interface.Features;

public static class FeatureExtensions
{
    /// <summary>Opens a feature in the file of any slot. The live state does not change.</summary>
    public static void UnlockFeatureIfNeeded(this FeaturesSavedDataHolder featureSavedData, string saveDirectory, FeatureData feature)
    {
        var unlocked = featureSavedData.ReadData(saveDirectory)?.F ?? [];
        if (!unlocked.Contains(feature.Key)) featureSavedData.WriteData(saveDirectory, new() { F = [.. unlocked, feature.Key] });
    }
}
