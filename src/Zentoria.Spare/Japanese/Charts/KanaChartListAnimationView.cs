/*
 * Runs all its animators for each value the flag above reports; the value itself is ignored.
 */
using Zentoria.Interface.Animators;

namespace Zentoria.Japanese.Charts;

/// <summary>Moves the chart whenever its script changes.</summary>
public sealed class KanaChartListAnimationView : Component
{
    [Authored] BasicAnimator[] _animators = [];

    protected override void OnStart() => GetInParents<ReactiveBoolDataContainer>()!.Property.Subscribe(_ =>
    {
        foreach (var animator in _animators) animator.Animate();
    }).AddTo(this);
}
