using R3;

namespace Zentoria.Engine.Reactive;

/// <summary>A value one can read and watch: a subscriber hears the present value at once, then every change.</summary>
public abstract class ReadOnlyValue<T> : Observable<T>
{
    public abstract T Value { get; }

    /// <summary>Only later changes, not the present value.</summary>
    public abstract Observable<T> Changes { get; }

    public ReadOnlyValue<TResult> Map<TResult>(Func<T, TResult> map) => new MappedValue<T, TResult>(this, map);

    protected override IDisposable SubscribeCore(Observer<T> observer)
    {
        observer.OnNext(Value);
        return Changes.Subscribe(observer, static (x, o) => o.OnNext(x));
    }
}

/// <summary>An observable value that tells nobody about an equal one, unless told to.</summary>
public sealed class ObservableValue<T>(T value = default!) : ReadOnlyValue<T>, IDisposable
{
    readonly Subject<T> changes = new();
    T current = value;

    public override T Value => current;
    public override Observable<T> Changes => changes;

    public void SetValue(T value, bool forceNotify = false)
    {
        if (!forceNotify && EqualityComparer<T>.Default.Equals(current, value)) return;
        current = value;
        changes.OnNext(value);
    }

    public void Dispose() => changes.Dispose();
}

/// <summary>A value that follows another one through a function; equal results in a row are told once.</summary>
sealed class MappedValue<TSource, T>(ReadOnlyValue<TSource> source, Func<TSource, T> map) : ReadOnlyValue<T>
{
    public override T Value => map(source.Value);

    public override Observable<T> Changes => Observable.Defer(() => source.Select(map).DistinctUntilChanged().Skip(1));
}
