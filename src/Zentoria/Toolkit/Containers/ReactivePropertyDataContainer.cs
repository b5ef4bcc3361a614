namespace Zentoria.Toolkit.Containers;

/// <summary>Tells that its value changed, to those who don't need to know what it is.</summary>
public interface IDataContainer
{
    Observable<Unit> Changed { get; }
}

/// <summary>Holds a value for the components beneath it.</summary>
public abstract class ReactivePropertyDataContainer<T> : Component, IDataContainer
{
    readonly ObservableValue<T> property = new();

    public ReadOnlyValue<T> Property => property;

    public T Value => property.Value;

    public Observable<Unit> Changed => property.Changes.AsUnitObservable();

    public void SetValue(T value, bool forceNotify = false) => property.SetValue(value, forceNotify);
}

public sealed class ReactiveBoolDataContainer : ReactivePropertyDataContainer<bool>
{
    [Authored] Optional<bool> _startValue = default;

    protected override void OnStart()
    {
        if (_startValue.TryGet(out var value)) SetValue(value);
    }
}

public sealed class ReactiveIntDataContainer : ReactivePropertyDataContainer<int>
{
    [Authored] Optional<int> _startValue = default;

    protected override void OnCreated()
    {
        if (_startValue.TryGet(out var value)) SetValue(value);
    }
}

public sealed class ReactiveSpriteDataContainer : ReactivePropertyDataContainer<Sprite?>;

public sealed class ReactiveStringDataContainer : ReactivePropertyDataContainer<string?>;
