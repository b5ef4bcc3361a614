namespace Zentoria.Toolkit.Variables;

/// <summary>An observable value that modules share without knowing each other.</summary>
public abstract class ReactiveVariable<T> : DataAsset
{
    public ObservableValue<T> Property { get; } = new();

    public T Value => Property.Value;

    public void SetValue(T value, bool forceNotify = false) => Property.SetValue(value, forceNotify);
}

public sealed class BoolReactiveVariable : ReactiveVariable<bool>;

public sealed class IntReactiveVariable : ReactiveVariable<int>
{
    public void Increment(int inc) => SetValue(unchecked(Value + inc));
}

public sealed class StringArrayReactiveVariable : ReactiveVariable<string[]>;

public sealed class Vector2ReactiveVariable : ReactiveVariable<Vector2>;
