namespace Zentoria.Toolkit.Variables;

/// <summary>A channel of events; nothing is kept for later subscribers.</summary>
public abstract class EventVariable<T> : DataAsset
{
    readonly Subject<T> channel = new();

    public Observable<T> Event => channel;

    public void Fire(T value) => channel.OnNext(value);
}

public sealed class BoolEventVariable : EventVariable<bool>;
