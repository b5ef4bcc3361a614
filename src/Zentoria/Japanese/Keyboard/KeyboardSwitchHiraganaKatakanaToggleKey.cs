using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Text;
using Zentoria.Interface.Toggles;

namespace Zentoria.Japanese.Keyboard;

/// <summary>Changes the pad between hiragana and katakana, and shows which of them it has.</summary>
public sealed class KeyboardSwitchHiraganaKatakanaToggleKey : ReactiveToggle
{
    [Authored] Text _hiraganaText = null!;
    [Authored] Text _katakanaText = null!;
    [Authored] SKColor _selectedColor;
    [Authored] SKColor _normalColor;

    VirtualKeyboardKanaDataContainer kanaModeData = null!;

    protected override ReadOnlyValue<bool> EnableProperty => kanaModeData.IsKatakana;

    protected override void SetEnabled(bool isEnabled) => kanaModeData.SetIsKatakana(isEnabled);

    protected override void OnCreated()
    {
        kanaModeData = GetInParents<VirtualKeyboardKanaDataContainer>()!;
        kanaModeData.IsKatakana.Subscribe(isKatakana =>
        {
            Mark(_hiraganaText, !isKatakana);
            Mark(_katakanaText, isKatakana);
        }).AddTo(this);
        base.OnCreated();
    }

    void Mark(Text label, bool isSelected)
    {
        label.Color = isSelected ? _selectedColor : _normalColor;
        label.FontStyle = isSelected ? FontStyles.Bold : FontStyles.Normal;
    }
}
