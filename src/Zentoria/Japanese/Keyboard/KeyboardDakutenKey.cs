using Zentoria.Interface.Keyboards;
using Zentoria.Japanese.Tables;

namespace Zentoria.Japanese.Keyboard;

/// <summary>Turns the last kana into its voiced, semi-voiced and small forms, one after another.</summary>
public sealed class KeyboardDakutenKey : KeyboardKey
{
    int _successiveDakutenCount;
    char _lastKanaWithoutDakuten;
    char lastForm;
    VirtualKeyboardInputData _inputData = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        _inputData = GetInParents<VirtualKeyboardInputData>()!;
    }

    protected override void OnEnabled() => lastForm = '\0';

    protected override void KeyAction()
    {
        var kana = _inputData.GetLastChar();
        if (kana == '\0') return;
        if (Keyboard.LastKeyPressed is KeyboardDakutenKey && kana == lastForm) _successiveDakutenCount++;
        else StartFrom(kana);

        if (JapaneseConstants.GetRelatedDakutenArray(_lastKanaWithoutDakuten, false) is not { } variants) return;
        var index = _successiveDakutenCount % (variants.Length + 1);
        lastForm = index == variants.Length ? _lastKanaWithoutDakuten : variants[index];
        _inputData.ReplaceLastChar(lastForm);
    }

    void StartFrom(char kana)
    {
        _lastKanaWithoutDakuten = JapaneseConstants.GetBaseKana(kana);
        _successiveDakutenCount = JapaneseConstants.GetDakutenIndex(kana, _lastKanaWithoutDakuten);
    }
}
