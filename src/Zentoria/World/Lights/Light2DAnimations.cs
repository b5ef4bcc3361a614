using Zentoria.Engine.Animation;
using Zentoria.Engine.World.Components;

namespace Zentoria.World.Lights;

public static class Light2DExtensions
{
    public static Tween DOIntensity(this Light2D light, float endValue, float duration) =>
        TweenRunner.Current.To(light, static x => x.Intensity, static (x, intensity) => x.Intensity = intensity, endValue, duration);

    public static Tween DoOuterRadius(this Light2D light, float endValue, float duration) =>
        TweenRunner.Current.To(light, static x => x.OuterRadius, static (x, radius) => x.OuterRadius = radius, endValue, duration);
}

/// <summary>Lets a light breathe, as a flame does.</summary>
[Requires(typeof(Light2D))]
public sealed class Light2DIntensityOscillator : Component
{
    const float precision = 0.0001f;

    [Authored] Ease _ease = Ease.Unset;
    [Authored] float _oscillationPeriodSec = 1;
    [Authored] float _minIntensity = 0;
    [Authored] float _maxIntensity = 1;
    [Authored] float _minRadius = 0;
    [Authored] float _maxRadius = 1;

    Tween? intensityTween;
    Tween? radiusTween;

    public bool IsImpactingIntensity() => MathF.Abs(_maxIntensity - _minIntensity) > precision;

    public bool IsImpactingRadius() => MathF.Abs(_maxRadius - _minRadius) > precision;

    protected override void OnEnabled()
    {
        var light = Get<Light2D>()!;
        if (IsImpactingIntensity())
        {
            light.Intensity = _minIntensity;
            intensityTween = Endless(light.DOIntensity(_maxIntensity, _oscillationPeriodSec));
        }
        if (IsImpactingRadius())
        {
            light.OuterRadius = _minRadius;
            radiusTween = Endless(light.DoOuterRadius(_maxRadius, _oscillationPeriodSec));
        }
    }

    protected override void OnDisabled()
    {
        StopAnimation(intensityTween);
        StopAnimation(radiusTween);
    }

    static void StopAnimation(Tween? tween) => tween?.Kill();

    Tween Endless(Tween tween) => tween.WithEase(_ease).WithLoops(Tween.Endless, LoopKind.BackAndForth);
}
