using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Navigation;

namespace Zentoria.Japanese.Keyboard;

/// <summary>Shows the choice that would be typed now in gold.</summary>
public sealed class KeyboardMultiKanaSelectedView : Component
{
    [Authored] string _skin = "flick_middle";
    [Authored] Text _label = null!;
    [Authored] Text _sound = null!;
    [Authored] SKColor _selectedColor = new(0x2B, 0x2A, 0x33);
    [Authored] SKColor _normalColor = new(0xFB, 0xF5, 0xE9);

    Image button = null!;
    VirtualKeyboardKanaDataContainer kanaKeyboardData = null!;
    KeyboardMultiKanaKey kanaKey = null!;

    protected override void OnCreated()
    {
        button = Get<Image>()!;
        kanaKeyboardData = GetInParents<VirtualKeyboardKanaDataContainer>()!;
        kanaKey = Get<KeyboardMultiKanaKey>()!;
        // A pointer slides to it, a gamepad moves to it.
        kanaKeyboardData.MultiKanaKeySelectedIndex.CombineLatest(Get<ButtonUINavigationTarget>()!.IsSelected,
            (index, isChosen) => isChosen || index == kanaKey.Index)
            .Subscribe(ShowSelected).AddTo(this);
    }

    void ShowSelected(bool isSelected)
    {
        button.Skin = isSelected ? _skin + "_selected" : _skin;
        _label.Color = _sound.Color = isSelected ? _selectedColor : _normalColor;
    }
}
