using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Animators;

/// <summary>Lets a control shrink under a press and grow a little under the pointer. What can be pressed keeps its size meanwhile.</summary>
public sealed class ButtonPressedAnimation : Component, IPointerDownHandler, IPointerClickHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler
{
    const float targetScalePress = .94f, pressAnimationDuration = .1f, targetScaleHover = 1.03f, hoverAnimationDuration = .15f;
    const Ease pressEaseCurve = Ease.OutQuint, hoverEaseCurve = Ease.OutQuint;

    [Authored] bool _animateHover = true;
    [Authored] bool _animatePress = true;
    [Authored] Optional<Vector3> _overridenInitLocalScale = default;

    Selectable? selectable;
    Graphic? graphic;
    Vector4 restPadding;
    Vector3 restScale;
    Tween? running;
    bool isPressing;

    bool CanBeUsed => selectable == null || selectable.IsInteractable();

    /// <summary>A click made without a pointer.</summary>
    public void PerformClickAnimation()
    {
        running?.Kill();
        running = TweenRunner.Current.Sequence().WithTarget(this)
            .Append(ScaleTo(restScale * targetScalePress, pressAnimationDuration, pressEaseCurve))
            .Append(ScaleTo(restScale, pressAnimationDuration, pressEaseCurve))
            .AppendCallback(ReturnToDefault);
    }

    public void StartPressAnimation()
    {
        isPressing = true;
        running?.Kill();
        graphic?.PressPadding = GetFinalRaycastPadding();
        running = ScaleTo(restScale * targetScalePress, pressAnimationDuration, pressEaseCurve);
    }

    public void StartHoverAnimation()
    {
        running?.Kill();
        running = ScaleTo(restScale * targetScaleHover, hoverAnimationDuration, hoverEaseCurve);
    }

    public void ReturnToDefault()
    {
        running?.Kill();
        isPressing = false;
        Transform.LocalScale = restScale;
        graphic?.PressPadding = restPadding;
    }

    /// <summary>What the shrinking takes away on each side: left, bottom, right, top.</summary>
    public Vector4 GetFinalRaycastPadding()
    {
        var rect = Object.Rect();
        var (lost, pivot) = (rect.Size * (1 - targetScalePress), rect.Pivot);
        return restPadding - new Vector4(pivot.X * lost.X, pivot.Y * lost.Y, (1 - pivot.X) * lost.X, (1 - pivot.Y) * lost.Y);
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (_animatePress && CanBeUsed) StartPressAnimation();
    }

    public void OnPointerClick(PointerEvent e) => ReturnToDefault();

    public void OnPointerUp(PointerEvent e) => ReturnToDefault();

    public void OnPointerEnter(PointerEvent e)
    {
        if (_animateHover && !isPressing && CanBeUsed) StartHoverAnimation();
    }

    public void OnPointerExit(PointerEvent e)
    {
        if (!isPressing) ReturnToDefault();
    }

    protected override void OnCreated()
    {
        selectable = GetInParents<Selectable>();
        graphic = GetInChildren<Graphic>(includeInactive: true);
        restPadding = graphic?.PressPadding ?? default;
        restScale = _overridenInitLocalScale.Or(Transform.LocalScale);
    }

    protected override void OnStart()
    {
        if (selectable is Button button) button.Clicked.Where(_ => _animatePress && !isPressing).Subscribe(_ => PerformClickAnimation()).AddTo(this);
    }

    protected override void OnDisabled() => ReturnToDefault();

    Tween ScaleTo(Vector3 scale, float seconds, Ease ease) => TweenRunner.Current
        .To(Transform, static x => x.LocalScale, static (x, s) => x.LocalScale = s, scale, seconds).WithEase(ease);
}
