namespace Zentoria.Interface.Badges;

/// <summary>A value worked out of others.</summary>
/// <param name="sources">Each tells its present state at once, then every change.</param>
sealed class ComputedValue<T>(Func<T> compute, params Observable<Unit>[] sources) : ReadOnlyValue<T>
{
    public override T Value => compute();

    // While subscribing all sources lead to the present result, which then counts once.
    public override Observable<T> Changes => Observable.Merge(sources).Select(_ => compute()).DistinctUntilChanged().Skip(1);
}
