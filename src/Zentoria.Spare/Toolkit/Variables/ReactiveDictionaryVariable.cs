namespace Zentoria.Toolkit.Variables;

public abstract class ReactiveDictionaryVariable<TKey, TValue> : DataAsset where TKey : notnull
{
    public ObservableDictionary<TKey, TValue> Value { get; } = new();

    public void AddOrReplace(TKey key, TValue value) => Value[key] = value;

    public void Remove(TKey key) => Value.Remove(key);

    public TValue? TryGet(TKey key) => Value.TryGetValue(key, out var found) ? found : default;

    public void Clear() => Value.Clear();
}
