using Zentoria.Save.Holders;

namespace Zentoria.Story.Secrets;

public sealed class SerializableSecretsSavedData
{
    /// <summary>Keys of the secrets that were found.</summary>
    public string[]? S;
}

public sealed class SecretsSavedDataHolder : JsonBasedSaveData<SerializableSecretsSavedData>
{
    readonly Subject<string> onSecretDiscovered = new();
    readonly HashSet<string> secrets = [];

    public Observable<string> OnSecretDiscovered => onSecretDiscovered;
    public int Count => secrets.Count;

    public bool IsSecretFound(SecretData secret) => IsSecretFound(secret.Key);

    public bool IsSecretFound(string secretKey) => secrets.Contains(secretKey);

    public void UnlockSecret(SecretData secret, bool save) => UnlockSecret(secret.Key, save);

    public void UnlockSecret(string key, bool save)
    {
        if (!secrets.Add(key)) return;
        onSecretDiscovered.OnNext(key);
        if (save) Save();
    }

    protected override void ClearContent() => secrets.Clear();

    protected override void Load(SerializableSecretsSavedData record) => secrets.UnionWith(record.S ?? []);

    protected override SerializableSecretsSavedData ToSerializableData() => new() { S = [.. secrets] };
}
