namespace Zentoria.Toolkit.Variables;

public abstract class ReactiveCollectionVariable<T> : DataAsset
{
    public ObservableList<T> Value { get; } = new();

    public int Count => Value.Count;

    public void Add(T element) => Value.Add(element);

    public void Remove(T element) => Value.Remove(element);

    public bool Contains(T element) => Value.Contains(element);

    public void Clear() => Value.Clear();
}

public abstract class ReactiveDictionaryVariable<TKey, TValue> : DataAsset where TKey : notnull
{
    public ObservableDictionary<TKey, TValue> Value { get; } = new();

    public void AddOrReplace(TKey key, TValue value) => Value[key] = value;

    public void Remove(TKey key) => Value.Remove(key);

    public TValue? TryGet(TKey key) => Value.TryGetValue(key, out var found) ? found : default;

    public void Clear() => Value.Clear();
}
