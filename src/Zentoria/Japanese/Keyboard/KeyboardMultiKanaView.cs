using Zentoria.Engine.Canvas;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Widgets;

namespace Zentoria.Japanese.Keyboard;

/// <summary>The popup with the kana around a held key. Meanwhile the keys below rest.</summary>
public sealed class KeyboardMultiKanaView : WidgetWithContent
{
    [Authored] RectTransform _gridTransform = null!;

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
            _gridTransform.Position = new Vector3(((RectTransform)key.Transform).WorldCenter, 0);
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
}
