using Zentoria.Engine.Animation;

namespace Zentoria.Interface.Animators;

/// <summary>Floats between the place where its object was authored and another, for ever.</summary>
public sealed class OscillationAnimator : Component
{
    /// <summary>Seconds from one end to the other, which is half of a whole swing.</summary>
    [Authored] float _oscillationPeriod = 1.3f;
    /// <summary>The coordinate of the other end, not a distance.</summary>
    [Authored] float _oscillationAmplitude = 0.1f;
    [Authored] bool _isVertical = true;
    [Authored] Ease _ease = Ease.Unset;
    [Authored] Optional<Transform> _target = default;

    Tween? tween;

    protected override void OnEnabled()
    {
        if (tween is null) tween = Build();
        else tween.Restart();
    }

    protected override void OnDisabled() => tween!.Pause();

    Tween Build()
    {
        var moved = _target.Or(Transform);
        var tweens = TweenRunner.Current;
        var way = _isVertical
            ? tweens.To(moved, static x => x.LocalPosition.Y, static (x, y) => x.LocalPosition = x.LocalPosition with { Y = y }, _oscillationAmplitude,
                _oscillationPeriod)
            : tweens.To(moved, static x => x.LocalPosition.X, static (x, v) => x.LocalPosition = x.LocalPosition with { X = v }, _oscillationAmplitude,
                _oscillationPeriod);
        return way.WithEase(_ease).WithLoops(Tween.Endless, LoopKind.BackAndForth).WithTarget(this);
    }
}
