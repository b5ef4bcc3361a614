using SkiaSharp;

namespace Zentoria.Interface.Colours;

/// <summary>A picture with its tint.</summary>
public sealed class SpriteWithColor
{
    [Authored] Sprite? _sprite = null;
    [Authored] SKColor _color = SKColors.White;

    public Sprite? Sprite => _sprite;
    public SKColor Color => _color;
}
