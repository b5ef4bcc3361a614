using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;

namespace Zentoria.Interface.Keyboards;

/// <summary>A larger copy of a key's character while the key is held, or for a moment when it is pressed without a pointer.</summary>
public sealed class KeyboardKeyPressedEffectView : Component, IPointerDownHandler, IPointerUpHandler
{
    const float showDurationDuringClick = .2f;

    [Authored] Text _text = null!;
    [Authored] CanvasGroup _content = null!;

    KeyboardCharKey key = null!;
    bool isVisible;
    double lastVisibleTime = double.NegativeInfinity;

    protected override void OnCreated()
    {
        key = Get<KeyboardCharKey>()!;
        _content.Object.Active = false;
    }

    protected override void OnStart() => key.Button.Clicked.Subscribe(_ => Flash()).AddTo(this);

    /// <summary>The keyboard may go while the key is held.</summary>
    protected override void OnDisabled() => Hide();

    void IPointerDownHandler.OnPointerDown(PointerEvent e)
    {
        if (key.IsInteractable()) Show();
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent e) => Hide();

    void Flash()
    {
        if (isVisible || App.Current.Time.Time - lastVisibleTime < showDurationDuringClick) return;
        Show();
        Later.Seconds(showDurationDuringClick, Hide).AddTo(this);
    }

    void Show()
    {
        isVisible = true;
        _text.Value = key.Value.ToString();
        _content.Object.Active = true;
    }

    void Hide()
    {
        isVisible = false;
        lastVisibleTime = App.Current.Time.Time;
        _content.Object.Active = false;
    }
}
