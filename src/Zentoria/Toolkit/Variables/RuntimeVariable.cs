namespace Zentoria.Toolkit.Variables;

/// <summary>A plain shared value that lives as long as the process.</summary>
public abstract class RuntimeVariable<T> : DataAsset
{
    public T Value { get; set; } = default!;

    public void SetValue(T value) => Value = value;
}

public abstract class DictionaryVariable<TKey, TValue> : RuntimeVariable<IReadOnlyDictionary<TKey, TValue>> where TKey : notnull
{
    public TValue? Get(TKey key) => Value.TryGetValue(key, out var found) ? found : default;

    public IEnumerable<TValue> Values => Value.Values;
}
