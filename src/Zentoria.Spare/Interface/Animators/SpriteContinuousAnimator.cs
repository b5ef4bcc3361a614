using System.Collections;
using Zentoria.Engine.World.Components;

namespace Zentoria.Interface.Animators;

/// <summary>Shows its pictures one after the other, for ever.</summary>
[Requires(typeof(SpriteRenderer))]
public sealed class SpriteContinuousAnimator : Component
{
    [Authored] Sprite[] _sprites = [];
    /// <summary>Pictures a second.</summary>
    [Authored] float _animationSpeed = 7;

    public void StartAnimation()
    {
        StopAnimation();
        StartRoutine(Animate());
    }

    /// <summary>The present picture stays.</summary>
    public void StopAnimation() => StopRoutines();

    protected override void OnEnabled() => StartAnimation();

    protected override void OnDisabled() => StopAnimation();

    IEnumerator Animate()
    {
        var renderer = Get<SpriteRenderer>()!;
        for (var i = 0;; i = (i + 1) % _sprites.Length)
        {
            renderer.Sprite = _sprites[i];
            yield return Wait.Seconds(1 / _animationSpeed);
        }
    }
}
