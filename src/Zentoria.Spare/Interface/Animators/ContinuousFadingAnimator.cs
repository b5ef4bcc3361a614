using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Animators;

/// <summary>Lets one graphic come and go, up to the opacity it was authored with.</summary>
[Requires(typeof(Graphic))]
public sealed class ContinuousFadingAnimator : Component
{
    [Authored] float _cycleDurationSec = 1;
    [Authored] float _delaySec = 0;
    [Authored] Ease _ease = Ease.InOutSine;

    Graphic graphic = null!;
    float fadeTargetValue;
    Tween? fade;

    public void FadeAnimation(float delay)
    {
        fade?.Kill();
        graphic.Alpha = 0;
        fade = TweenRunner.Current.To(graphic, static x => x.Alpha, static (x, a) => x.Alpha = a, fadeTargetValue, _cycleDurationSec)
            .WithEase(_ease).WithLoops(Tween.Endless, LoopKind.BackAndForth).WithDelay(delay);
    }

    protected override void OnCreated()
    {
        graphic = Get<Graphic>()!;
        fadeTargetValue = graphic.Alpha;
    }

    protected override void OnEnabled()
    {
        if (fade is null) FadeAnimation(_delaySec);
        else fade.Restart();
    }

    protected override void OnDisabled() => fade?.Pause();
}
