using Zentoria.Interface.Animators;

namespace Zentoria.Interface.Screens;

/// <summary>
/// Shows a screen: its content appears and goes with the screen's flags. Opening and closing are animated, covering and
/// uncovering are not.
/// </summary>
public sealed class UIScreenDisplayer : Component
{
    readonly SerialDisposable closeTimer = new();

    [Authored] UIScreen _screen = null!;
    [Authored] SceneObject _content = null!;
    [Authored] BasicReversedAnimator[] _animators = [];

    bool isClosing;
    bool isDestroying;
    float closeAnimationDelay = -1;

    public UIScreen Screen => _screen;

    /// <summary>How many seconds the content stays after a close began.</summary>
    public float CloseAnimationDelay => closeAnimationDelay >= 0 ? closeAnimationDelay : closeAnimationDelay = _animators.GetCloseDelay();

    protected override void OnCreated()
    {
        closeTimer.AddTo(this);
        if (!_screen.IsInStack.Value) Show(false);
        _screen.IsInStack.Subscribe(OnStackStatusChanged).AddTo(this);
        _screen.IsVisible.Quiet(1).Subscribe(OnVisibilityChanged).AddTo(this);
    }

    protected override void OnDestroyed()
    {
        isDestroying = true;
        if (_screen.IsInStack.Value) _screen.Close();
    }

    void OnStackStatusChanged(bool isOpened)
    {
        if (isOpened) OpenWithAnimation();
        else CloseWithAnimation();
    }

    /// <summary>Covers or uncovers the content after a burst of changes. A screen that left the stack is left to its closing animation.</summary>
    void OnVisibilityChanged(bool isVisible)
    {
        if (isVisible || _screen.IsInStack.Value) Show(isVisible);
    }

    void OpenWithAnimation()
    {
        if (_content.Active && !isClosing) return;
        if (isClosing) CancelClose();
        foreach (var animator in _animators) animator.Animate();
        Show(true);
    }

    void CloseWithAnimation()
    {
        if (!_content.Active || isDestroying) return;
        isClosing = true;
        foreach (var animator in _animators) animator.ReverseAnimate();
        closeTimer.Disposable = Later.Seconds(CloseAnimationDelay, OnScreenClosed);
    }

    void CancelClose()
    {
        closeTimer.Disposable = null;
        foreach (var animator in _animators) animator.Kill();
        isClosing = false;
    }

    void OnScreenClosed()
    {
        Show(false);
        isClosing = false;
    }

    void Show(bool show) => _content.Active = show;
}
