using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Animators;

/// <summary>
/// Slides something in from beside its place. It moves by its anchors, so by its whole share of the parent, however large
/// the screen.
/// </summary>
public sealed class TranslationAnimator : BasicReversedAnimator
{
    [Authored] bool _startOnEnable = false;
    [Authored] float _delaySec = 0;
    [Authored] bool _x = true;
    [Authored] bool _isLeftToRight = true;
    [Authored] bool _y = false;
    [Authored] bool _isUpToBottom = false;
    [Authored] float _showDuration = .3f;
    [Authored] Ease _easeCurveShow = Ease.InCubic;
    [Authored] Optional<GameSound> _showSound = default;
    [Authored] float _hideDuration = .2f;
    [Authored] Ease _easeCurveHide = Ease.OutCubic;
    [Authored] Optional<GameSound> _hideSound = default;

    RectTransform? rect;
    Vector2 defaultAnchorMin;
    Vector2 defaultAnchorMax;

    public override float DefaultDuration => _showDuration;
    public override float ReverseDuration => _hideDuration;

    public Vector2 GetStartAnchorMin() => GetEndAnchorMin() + Shift;

    public Vector2 GetStartAnchorMax() => GetEndAnchorMax() + Shift;

    public Vector2 GetEndAnchorMin()
    {
        FindRect();
        return defaultAnchorMin;
    }

    public Vector2 GetEndAnchorMax()
    {
        FindRect();
        return defaultAnchorMax;
    }

    public override TweenSequence Animate(Action? actionAfterAnimation = null, float delay = 0, float overrideDuration = -1)
    {
        var target = FindRect();
        target.AnchorMin = GetStartAnchorMin();
        target.AnchorMax = GetStartAnchorMax();
        return Move(GetEndAnchorMin(), GetEndAnchorMax(), overrideDuration.Or(_showDuration), _easeCurveShow, _showSound, delay, actionAfterAnimation);
    }

    public override TweenSequence ReverseAnimate(Action? actionAfterAnimation = null, float delay = 0, float overrideDuration = -1) =>
        Move(GetStartAnchorMin(), GetStartAnchorMax(), overrideDuration.Or(_hideDuration), _easeCurveHide, _hideSound, delay, actionAfterAnimation);

    protected override void OnEnabled()
    {
        if (_startOnEnable) Animate();
    }

    Vector2 Shift
    {
        get
        {
            FindRect();
            var size = defaultAnchorMax - defaultAnchorMin;
            return new Vector2(
                _x ? _isLeftToRight ? -size.X : size.X : 0,
                _y ? _isUpToBottom ? -size.Y : size.Y : 0);
        }
    }

    RectTransform FindRect()
    {
        if (rect is not null) return rect;
        rect = Object.Rect();
        (defaultAnchorMin, defaultAnchorMax) = (rect.AnchorMin, rect.AnchorMax);
        return rect;
    }

    TweenSequence Move(Vector2 min, Vector2 max, float duration, Ease ease, Optional<GameSound> sound, float delay, Action? after)
    {
        var tweens = TweenRunner.Current;
        return NewSequence().AppendInterval(delay > 0 ? delay : _delaySec).WithSound(sound)
            .Append(tweens.To(FindRect(), static x => x.AnchorMin, static (x, a) => x.AnchorMin = a, min, duration).WithEase(ease))
            .Join(tweens.To(FindRect(), static x => x.AnchorMax, static (x, a) => x.AnchorMax = a, max, duration).WithEase(ease))
            .After(after);
    }
}
