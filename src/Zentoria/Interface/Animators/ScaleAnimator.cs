using System.Collections;
using Zentoria.Engine.Animation;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Animators;

public sealed class ScaleAnimator : BasicReversedAnimator
{
    readonly ObservableValue<bool> isAnimating = new();

    [Authored] bool _x = true;
    [Authored] bool _y = true;
    [Authored] float _showDuration = .35f;
    [Authored] Ease _easeCurveShow = Ease.InQuint;
    [Authored] Optional<GameSound> _showSound = default;
    [Authored] float _hideDuration = .2f;
    [Authored] Ease _easeCurveHide = Ease.OutQuint;
    [Authored] Optional<GameSound> _hideSound = default;
    [Authored] float _smallest = 0;
    [Authored] bool _startOnEnable = false;
    [Authored] float _autoTriggerOnEnableDelaySec = 0;

    public override float DefaultDuration => _showDuration;
    public override float ReverseDuration => _hideDuration;
    public float ShowDuration => _showDuration;
    public float HideDuration => _hideDuration;
    public ReadOnlyValue<bool> IsAnimating => isAnimating;

    public override TweenSequence Animate(Action? actionAfterAnimation = null, float delay = 0, float overrideDuration = -1)
    {
        Kill();
        isAnimating.SetValue(true);
        var sequence = NewSequence().Append(ScaleTween(_smallest, 0)).AppendInterval(delay).WithSound(_showSound)
            .Append(ScaleTween(1, overrideDuration.Or(_showDuration)).WithEase(_easeCurveShow));
        return End(sequence, actionAfterAnimation);
    }

    public override TweenSequence ReverseAnimate(Action? actionAfterAnimation = null, float delay = 0, float overrideDuration = -1)
    {
        Kill();
        isAnimating.SetValue(true);
        var sequence = NewSequence().AppendInterval(delay).WithSound(_hideSound)
            .Append(ScaleTween(_smallest, overrideDuration.Or(_hideDuration)).WithEase(_easeCurveHide));
        return End(sequence, actionAfterAnimation);
    }

    /// <summary>Scales one axis, or both when both or neither are chosen.</summary>
    public Tween ScaleTween(float endValue, float duration)
    {
        var tweens = TweenRunner.Current;
        if (_x == _y) return tweens.To(Transform, static x => x.LocalScale, static (x, s) => x.LocalScale = s, new Vector3(endValue), duration);
        return _x
            ? tweens.To(Transform, static x => x.LocalScale.X, static (x, s) => x.LocalScale = x.LocalScale with { X = s }, endValue, duration)
            : tweens.To(Transform, static x => x.LocalScale.Y, static (x, s) => x.LocalScale = x.LocalScale with { Y = s }, endValue, duration);
    }

    protected override void OnEnabled()
    {
        if (_startOnEnable) StartRoutine(AnimateSoon());
    }

    protected override void OnDisabled() => StopRoutines();

    TweenSequence End(TweenSequence sequence, Action? after)
    {
        sequence.AppendCallback(() => isAnimating.SetValue(false)).After(after).Play();
        return sequence;
    }

    IEnumerator AnimateSoon()
    {
        ScaleTween(_smallest, 0).Play();
        yield return _autoTriggerOnEnableDelaySec > 0 ? Wait.Seconds(_autoTriggerOnEnableDelaySec) : null;
        Animate();
    }
}
