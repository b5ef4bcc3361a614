using Zentoria.Engine.Canvas;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Widgets;

namespace Zentoria.Japanese.Keyboard;

/// <summary>The popup with the kana around a held key. Meanwhile the keys below rest.</summary>
public sealed class KeyboardMultiKanaView : WidgetWithContent
{
    [Authored] RectTransform _gridTransform = null!;
    /// <summary>As large as all choices together.</summary>
    [Authored] RectTransform _cover = null!;

    VirtualKeyboard keyboard = null!;
    VirtualKeyboardInputData inputData = null!;

    protected override void OnCreated()
    {
        var data = GetInParents<VirtualKeyboardKanaDataContainer>()!;
        keyboard = GetInParents<VirtualKeyboard>()!;
        inputData = GetInParents<VirtualKeyboardInputData>()!;
        Hide();
        data.OnKanaKeyLongPressed.Subscribe(key =>
        {
            Place((RectTransform)key.Transform);
            Show(true);
        }).AddTo(this);
        data.OnMultiKanaInputFinished.Subscribe(_ => Hide()).AddTo(this);
    }

    protected override void OnShow()
    {
        keyboard.DisableKeysOfTypeButExcept<KeyboardCharKey, KeyboardMultiKanaKey>();
        keyboard.DisableKeysOfType<KeyboardDakutenKey>();
        keyboard.DisableKeysOfType<KeyboardDelKey>();
    }

    /// <summary>What was typed can always be corrected, also at the limit.</summary>
    protected override void OnHide()
    {
        if (!inputData.ReachedCharLimit()) keyboard.EnableKeysOfTypeButExcept<KeyboardCharKey, KeyboardMultiKanaKey>();
        keyboard.EnableKeysOfType<KeyboardDakutenKey>();
        keyboard.EnableKeysOfType<KeyboardDelKey>();
    }

    /// <summary>Around the key. Where left-handed people have it, the screen ends beside the key, and the popup moves in.</summary>
    void Place(RectTransform key)
    {
        _gridTransform.Position = new Vector3(key.WorldCenter, 0);
        var hidden = _cover.FromScreen(Vector2.Zero).X - _cover.Rect.X;
        if (hidden > 0) _gridTransform.AnchoredPosition += new Vector2(hidden, 0);
    }
}
