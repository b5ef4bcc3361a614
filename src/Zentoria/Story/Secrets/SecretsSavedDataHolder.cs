using Zentoria.Save.Holders;

namespace Zentoria.Story.Secrets;

public sealed class SerializableSecretsSavedData
{
    /// <summary>Keys of the secrets that were found.</summary>
    public string[]? S;
}

public sealed class SecretsSavedDataHolder : JsonBasedSaveData<SerializableSecretsSavedData>
{
    readonly Subject<string> _onSecretDiscovered = new();
    readonly HashSet<string> _secrets = [];

    public Observable<string> OnSecretDiscovered => _onSecretDiscovered;
    public int Count => _secrets.Count;

    public bool IsSecretFound(SecretData secret) => IsSecretFound(secret.Key);

    public bool IsSecretFound(string secretKey) => _secrets.Contains(secretKey);

    public void UnlockSecret(SecretData secret, bool save) => UnlockSecret(secret.Key, save);

    public void UnlockSecret(string key, bool save)
    {
        if (!_secrets.Add(key)) return;
        _onSecretDiscovered.OnNext(key);
        if (save) Save();
    }

    protected override void ClearContent() => _secrets.Clear();

    protected override void Load(SerializableSecretsSavedData record) => _secrets.UnionWith(record.S ?? []);

    protected override SerializableSecretsSavedData ToSerializableData() => new() { S = [.. _secrets] };
}
