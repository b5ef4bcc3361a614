using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Animators;

/// <summary>Shakes its object, or what that stands on, from side to side. Players can switch shaking off.</summary>
public sealed class ShakingAnimator : BasicAnimator
{
    [Authored] float _durationSec = 1.2f;
    [Authored] float _strength = 90;
    [Authored] int _vibrato = 15;
    [Authored] float _randomness = 90;
    [Authored] bool _shakeParent = false;

    /// <summary>From its anchor, which moves with the window.</summary>
    Vector2? previousPosition;

    public override float DefaultDuration => _durationSec;

    RectTransform Target => (_shakeParent ? Object.Parent! : Object).Rect();

    public override TweenSequence Animate(Action? actionAfterAnimation = null, float delay = 0, float overrideDuration = -1)
    {
        var target = Target;
        if (previousPosition is { } rest) target.AnchoredPosition = rest;
        previousPosition = target.AnchoredPosition;

        var sequence = NewSequence().AppendInterval(delay);
        if (!AccessibilityOptions.Instance.ScreenShakeDisabled.Value)
        {
            var duration = overrideDuration.Or(_durationSec);
            sequence.AppendCallback(() => Shake(target, duration)).AppendInterval(duration)
                .AppendCallback(() => target.AnchoredPosition = previousPosition.Value);
        }
        return sequence.After(actionAfterAnimation);
    }

    void Shake(RectTransform target, float duration)
    {
        TweenRunner.Current.KillAll(target, complete: true);
        Own(TweenRunner.Current.Shake(target, static x => x.AnchoredPosition, static (x, p) => x.AnchoredPosition = p,
            new Vector2(_strength, 0), duration, _vibrato, _randomness));
    }
}
