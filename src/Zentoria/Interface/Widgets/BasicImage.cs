using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;

namespace Zentoria.Interface.Widgets;

/// <summary>Decides what the image beside it shows.</summary>
[Requires(typeof(Image))]
public abstract class BasicImage : Component
{
    [Authored] Optional<SKColor> _iconColor = default;

    Image? image;

    protected Image Image => image ??= Get<Image>()
        ?? throw new InvalidOperationException($"{Object.HierarchyName} has a {GetType().Name} but no Image. Put one beside it.");

    public void SetColor(SKColor color) => Image.Color = color;

    /// <summary>Shows the picture. White icons take the authored colour, if there is one.</summary>
    public void SetSprite(Sprite? sprite)
    {
        Image.Sprite = sprite;
        if (_iconColor.TryGet(out var color) && sprite is not null) SetColor(sprite.TakesColor ? color : SKColors.White);
    }

    public void SetEnable(bool enable) => Image.Enabled = enable;

    public Material? GetMaterial() => Image.Material;

    public void SetMaterial(Material? material) => Image.Material = material;
}
