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
