using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas.Events;

namespace Zentoria.Interface.Animators;

/// <summary>Lets something swell and shrink to draw the eye. It holds still while the pointer is on it.</summary>
public sealed class ContinuousScaleAnimator : Component, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler
{
    [Authored] float _cycleDurationSec = 1.2f;
    [Authored] float _minScale = .92f;
    [Authored] float _maxScale = 1.08f;
    [Authored] float _delaySec = 0;
    [Authored] Ease _ease = Ease.InOutSine;
    [Authored] bool _cancelOnPress = true;
    [Authored] bool _manualTrigger = false;

    TweenSequence? pulse;
    bool isHovered;

    public void StartAnimation()
    {
        StopAnimation();
        StartAnimationSequence();
    }

    /// <summary>Ends the pulse and leaves the object at its present size.</summary>
    public void StopAnimation()
    {
        pulse?.Kill();
        pulse = null;
    }

    public void StartAnimationSequence() => pulse = TweenRunner.Current.Sequence().WithTarget(this)
        .Append(ScaleTo(_minScale, 0)).Append(ScaleTo(_maxScale, _cycleDurationSec)).Append(ScaleTo(_minScale, _cycleDurationSec))
        .WithLoops(Tween.Endless).WithDelay(_delaySec);

    public void PauseAnimation() => pulse?.Pause();

    /// <summary>Begins the pulse anew, delay included, unless it was ended.</summary>
    public void ResumeAnimation() => pulse?.Restart();

    public void OnPointerDown(PointerEvent e)
    {
        if (_cancelOnPress) PauseAnimation();
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (_cancelOnPress && !isHovered) ResumeAnimation();
    }

    public void OnPointerEnter(PointerEvent e)
    {
        isHovered = true;
        if (_cancelOnPress) PauseAnimation();
    }

    public void OnPointerExit(PointerEvent e)
    {
        isHovered = false;
        if (_cancelOnPress) ResumeAnimation();
    }

    protected override void OnEnabled()
    {
        if (!_manualTrigger) StartAnimation();
    }

    protected override void OnDisabled()
    {
        isHovered = false;
        StopAnimation();
    }

    Tween ScaleTo(float scale, float seconds) => TweenRunner.Current
        .To(Transform, static x => x.LocalScale, static (x, s) => x.LocalScale = s, new Vector3(scale), seconds).WithEase(_ease);
}
