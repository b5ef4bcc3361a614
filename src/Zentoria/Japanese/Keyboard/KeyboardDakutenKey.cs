using Zentoria.Interface.Keyboards;
using Zentoria.Japanese.Tables;

namespace Zentoria.Japanese.Keyboard;

/// <summary>Turns the kana before the caret into its voiced, semi-voiced and small forms, one after another.</summary>
public sealed class KeyboardDakutenKey : KeyboardKey
{
    int successiveDakutenCount;
    char lastKanaWithoutDakuten;
    char lastForm;
    VirtualKeyboardInputData inputData = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        inputData = GetInParents<VirtualKeyboardInputData>()!;
    }

    protected override void OnEnabled() => lastForm = '\0';

    protected override void KeyAction()
    {
        var kana = inputData.GetLastChar();
        if (kana == '\0') return;
        if (Keyboard.LastKeyPressed is KeyboardDakutenKey && kana == lastForm) successiveDakutenCount++;
        else StartFrom(kana);

        if (JapaneseConstants.GetRelatedDakutenArray(lastKanaWithoutDakuten, false) is not { } variants) return;
        var index = successiveDakutenCount % (variants.Length + 1);
        lastForm = index == variants.Length ? lastKanaWithoutDakuten : variants[index];
        inputData.ReplaceLastChar(lastForm);
    }

    void StartFrom(char kana)
    {
        lastKanaWithoutDakuten = JapaneseConstants.GetBaseKana(kana);
        successiveDakutenCount = JapaneseConstants.GetDakutenIndex(kana, lastKanaWithoutDakuten);
    }
}
