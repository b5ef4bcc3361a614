using Zentoria.Story.Achievements;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Secrets;

/// <summary>Something hidden in the world.</summary>
public sealed class SecretData : DataAsset, IKey
{
    [Authored] string _key = "";

    public string Key => _key;
}

/// <summary>Everything there is to find.</summary>
public sealed class SecretDataList : StaticDataHolder<SecretData[]>
{
    public SecretData? Get(string key) => Array.Find(Value, x => x.Key == key);
}

public sealed class SecretsDiscoveredCountAchievementData : AchievementWithProgressData
{
    [Authored] SecretsSavedDataHolder _savedData = null!;

    protected override Observable<Unit> Changes => _savedData.OnSecretDiscovered.AsUnitObservable();

    public override int GetCurrentValue() => _savedData.Count;
}
