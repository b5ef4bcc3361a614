using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Animators;

[Requires(typeof(CanvasGroup))]
public sealed class FadeAnimator : BasicReversedAnimator
{
    [Authored] float _showDuration = .3f;
    [Authored] float _hideDuration = .2f;
    [Authored] Ease _easeCurveShow = Ease.Linear;
    [Authored] Ease _easeCurveHide = Ease.Linear;
    [Authored] bool _startOnEnable = false;

    CanvasGroup? group;

    public override float DefaultDuration => _showDuration;
    public override float ReverseDuration => _hideDuration;
    public float ShowDuration => _showDuration;
    public float HideDuration => _hideDuration;

    CanvasGroup Group => group ??= Get<CanvasGroup>()!;

    public override TweenSequence Animate(Action? actionAfterAnimation = null, float delay = 0, float overrideDuration = -1)
    {
        Group.Alpha = 0;
        return Fade(1, overrideDuration.Or(_showDuration), _easeCurveShow, delay, actionAfterAnimation);
    }

    public override TweenSequence ReverseAnimate(Action? actionAfterAnimation = null, float delay = 0, float overrideDuration = -1) =>
        Fade(0, overrideDuration.Or(_hideDuration), _easeCurveHide, delay, actionAfterAnimation);

    protected override void OnEnabled()
    {
        if (_startOnEnable) Animate();
    }

    protected override void OnDisabled()
    {
        if (_startOnEnable) Group.Alpha = 0;
    }

    TweenSequence Fade(float alpha, float duration, Ease ease, float delay, Action? after) =>
        NewSequence().AppendInterval(delay)
            .Append(TweenRunner.Current.To(Group, static x => x.Alpha, static (x, a) => x.Alpha = a, alpha, duration).WithEase(ease))
            .After(after);
}
