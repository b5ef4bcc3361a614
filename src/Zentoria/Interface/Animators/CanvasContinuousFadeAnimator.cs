using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Animators;

/// <summary>Lets everything in a group come and go.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class CanvasContinuousFadeAnimator : Component
{
    [Authored] float _cycleDurationSec = 1;
    [Authored] Ease _ease = Ease.InOutSine;
    [Authored] bool _automaticTrigger = false;
    [Authored] float _autoStartDelaySec = 0;

    CanvasGroup? group;
    Tween? fade;

    CanvasGroup Group => group ??= Get<CanvasGroup>()!;

    public void StartAnimationIfNeeded() => ContinuousFadeAnimation(0);

    public void ContinuousFadeAnimation(float delay)
    {
        if (fade is not null) return;
        Group.Alpha = 0;
        fade = TweenRunner.Current.To(Group, static x => x.Alpha, static (x, a) => x.Alpha = a, 1, _cycleDurationSec)
            .WithEase(_ease).WithLoops(Tween.Endless, LoopKind.BackAndForth).WithDelay(delay);
    }

    public void StopAnimation()
    {
        fade?.Kill();
        fade = null;
    }

    public void ResetAlphaToOne() => Group.Alpha = 1;

    protected override void OnEnabled()
    {
        if (_automaticTrigger) ContinuousFadeAnimation(_autoStartDelaySec);
    }

    protected override void OnDisabled() => StopAnimation();
}
