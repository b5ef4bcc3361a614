using SkiaSharp;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.ControlHints;

/// <summary>Names of keys stand on a key; pictures of buttons are larger and stand for themselves. What cannot be pressed has no key.</summary>
[Requires(typeof(Image))]
public sealed class ControlHintKeycapView : Component
{
    [Authored] Text _name = null!;
    [Authored] float _pictureSize = 40;
    [Authored] SKColor _pictureColor = SKColors.White;

    Image keycap = null!;
    float nameSize;
    SKColor nameColor;

    protected override void OnCreated()
    {
        keycap = Get<Image>()!;
        (nameSize, nameColor) = (_name.FontSize, _name.Color);
    }

    protected override void OnLateFrame()
    {
        var isPicture = _name.Value.StartsWith("<sprite", StringComparison.Ordinal);
        var isKey = !isPicture && _name.Value != "";
        if (keycap.Enabled == isKey) return;
        keycap.Enabled = isKey;
        (_name.FontSize, _name.Color) = isPicture ? (_pictureSize, _pictureColor) : (nameSize, nameColor);
    }
}
