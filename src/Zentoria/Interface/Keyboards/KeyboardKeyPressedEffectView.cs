using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;

namespace Zentoria.Interface.Keyboards;

/// <summary>A larger copy of a key's character while the key is held, or for a moment when it is pressed without a pointer.</summary>
public sealed class KeyboardKeyPressedEffectView : Component, IPointerDownHandler, IPointerUpHandler
{
    const float ShowDurationDuringClick = .2f;

    [Authored] Text _text = null!;
    [Authored] CanvasGroup _content = null!;

    KeyboardCharKey _key = null!;
    bool _isVisible;
    double _lastVisibleTime = double.NegativeInfinity;

    protected override void OnCreated()
    {
        _key = Get<KeyboardCharKey>()!;
        _content.Object.Active = false;
    }

    protected override void OnStart() => _key.Button.Clicked.Subscribe(_ => Flash()).AddTo(this);

    void IPointerDownHandler.OnPointerDown(PointerEvent e)
    {
        if (_key.IsInteractable()) Show();
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent e) => Hide();

    void Flash()
    {
        if (_isVisible || App.Current.Time.Time - _lastVisibleTime < ShowDurationDuringClick) return;
        Show();
        Later.Seconds(ShowDurationDuringClick, Hide).AddTo(this);
    }

    void Show()
    {
        _isVisible = true;
        _text.Value = _key.Value.ToString();
        _content.Object.Active = true;
    }

    void Hide()
    {
        _isVisible = false;
        _lastVisibleTime = App.Current.Time.Time;
        _content.Object.Active = false;
    }
}
