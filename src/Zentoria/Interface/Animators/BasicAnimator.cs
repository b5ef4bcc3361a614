using Zentoria.Engine.Animation;

namespace Zentoria.Interface.Animators;

/// <summary>Plays one animation whenever it is told to.</summary>
public abstract class BasicAnimator : Component
{
    readonly List<Tween> started = [];

    /// <summary>How many seconds the animation takes unless a call says otherwise.</summary>
    public abstract float DefaultDuration { get; }

    /// <param name="overrideDuration">Replaces the default duration unless it is negative.</param>
    public abstract TweenSequence Animate(Action? actionAfterAnimation = null, float delay = 0, float overrideDuration = -1);

    /// <summary>Stops every animation that this animator still plays, where it is.</summary>
    public void Kill()
    {
        foreach (var tween in started) tween.Kill();
        started.Clear();
    }

    protected T Own<T>(T tween) where T : Tween
    {
        started.RemoveAll(static x => !x.IsAlive);
        started.Add(tween);
        return tween;
    }

    /// <summary>A sequence that ends with this component.</summary>
    protected TweenSequence NewSequence() => Own(TweenRunner.Current.Sequence().WithTarget(this));
}

/// <summary>Shows something, and hides it again the same way.</summary>
public abstract class BasicReversedAnimator : BasicAnimator
{
    public abstract float ReverseDuration { get; }

    public abstract TweenSequence ReverseAnimate(Action? actionAfterAnimation = null, float delay = 0, float overrideDuration = -1);
}

public static class AnimatorExtensions
{
    /// <summary>How long the slowest of the animators takes to hide, in seconds.</summary>
    public static float GetCloseDelay(this IReadOnlyCollection<BasicReversedAnimator>? animators) =>
        animators is null or { Count: 0 } ? 0 : animators.Max(static x => x.ReverseDuration);

    internal static TweenSequence After(this TweenSequence sequence, Action? action) => action is null ? sequence : sequence.AppendCallback(action);

    internal static float Or(this float overrideDuration, float duration) => overrideDuration >= 0 ? overrideDuration : duration;
}
