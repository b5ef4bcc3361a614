using SkiaSharp;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Components;

/// <summary>Shows a drawing, standing with the middle of its lower edge on the place of its object.</summary>
public sealed class SpriteRenderer : WorldRenderer
{
    [Authored] Sprite? _sprite;
    [Authored] SKColor _color = SKColors.White;
    [Authored] bool _flipX;
    [Authored] bool _flipY;
    [Authored] Material? _material;
    [Authored] SKColor _outline = SKColors.Transparent;

    public Sprite? Sprite { get => _sprite; set => _sprite = value; }

    /// <summary>Multiplies the drawing's colours.</summary>
    public SKColor Color { get => _color; set => _color = value; }

    public bool FlipX { get => _flipX; set => _flipX = value; }
    public bool FlipY { get => _flipY; set => _flipY = value; }
    public Material? Material { get => _material; set => _material = value; }

    /// <summary>A rim around the drawing, such as the chosen thing wears; transparent for none.</summary>
    public SKColor Outline { get => _outline; set => _outline = value; }

    /// <summary>Drawn as if standing so much lower.</summary>
    public float Nearer { get; set; }

    internal override WorldItem CreateItem() => new SpriteItem(this);
}
