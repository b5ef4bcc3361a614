namespace Zentoria.Engine.Animation;

/// <summary>The value at a share of the way between two others; the share may leave 0 to 1 for a moment.</summary>
public delegate T Blend<T>(T from, T to, float share);

/// <summary>Leads a value of its target from what it is at the start to an end value.</summary>
sealed class ValueTween<TTarget, T> : Tween where TTarget : class
{
    readonly TTarget target;
    readonly Func<TTarget, T> get;
    readonly Action<TTarget, T> set;
    readonly Blend<T> blend;
    readonly T end;
    T start = default!;

    internal ValueTween(TweenRunner runner, TTarget target, Func<TTarget, T> get, Action<TTarget, T> set, T end, float duration, Blend<T> blend)
        : base(runner)
    {
        (this.target, this.get, this.set, this.end, this.blend) = (target, get, set, end, blend);
        Target = target;
        Duration = Math.Max(0, duration);
    }

    private protected override void Begin() => start = get(target);
    private protected override void ShowStart() => set(target, start);
    private protected override void Show(float share) => set(target, share >= 1 ? end : blend(start, end, Ease.At(share)));
}
