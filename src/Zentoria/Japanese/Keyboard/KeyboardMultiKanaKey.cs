using Zentoria.Engine.Canvas;
using Zentoria.Interface.Keyboards;

namespace Zentoria.Japanese.Keyboard;

/// <summary>One of the five choices of the popup. It is typed when chosen by sliding, or when clicked.</summary>
public sealed class KeyboardMultiKanaKey : KeyboardCharKey
{
    const char noChar = '\0';

    [Authored] int _index;

    VirtualKeyboardKanaDataContainer kanaKeyboardData = null!;
    CanvasGroup canvasGroup = null!;

    /// <summary>0 the middle, 1 left, 2 up, 3 right, 4 down.</summary>
    public int Index => _index;

    protected override void OnCreated()
    {
        base.OnCreated();
        kanaKeyboardData = GetInParents<VirtualKeyboardKanaDataContainer>()!;
        canvasGroup = Get<CanvasGroup>()!;
        kanaKeyboardData.OnMultiKanaInputFinished.Subscribe(_ =>
        {
            if (kanaKeyboardData.MultiKanaKeySelectedIndex.Value != _index) return;
            CharPressAction();
            Keyboard.PressKey(this);
        }).AddTo(this);
    }

    protected override void OnEnabled()
    {
        if (kanaKeyboardData.LastKanaKeyLongPressed is not { } key) return;
        SetChar(GetKanaChar(key.Value, kanaKeyboardData.IsKatakana.Value, _index));
        Enable(Value != noChar);
        canvasGroup.Alpha = Value == noChar ? 0 : 1;
    }

    public static char GetKanaChar(char originalKana, bool isKatakana, int index) => JapaneseKanaKeyboardConstants.GetKana(originalKana, index, isKatakana);

    protected override void KeyAction()
    {
        CharPressAction();
        kanaKeyboardData.UnSelectMultiKana();
        kanaKeyboardData.FinishMultiKanaInput();
    }
}
