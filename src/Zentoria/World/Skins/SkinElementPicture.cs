using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Engine.World.People;

namespace Zentoria.World.Skins;

/// <summary>One thing to wear by itself, as large as its rectangle has room for.</summary>
public sealed class SkinElementPicture : Graphic
{
    // Fine enough to measure how much of the canvas of people it fills.
    const float measuringTile = 64;

    [Authored] float _largestTile = 260;

    PersonLook? look;

    protected override int Picture => HashCode.Combine(look, Color);

    public void Show(SkinElementData? element, SKColorF color)
    {
        Forget();
        if (element is null || element.IsEmpty()) return;
        var alone = new CharacterSkin();
        alone.AddSkin(element, color);
        look = alone.ToLook();
    }

    protected override void OnDestroyed() => Forget();

    protected override void Paint(Painter painter)
    {
        if (look is null) return;
        var sprites = WorldSystem.Instance.Sprites;
        var size = sprites.Figure(look, MapFacing.Down, 1, measuringTile, shadow: false).Image;
        var tile = Math.Min(_largestTile * painter.Scale, measuringTile * Math.Min(painter.Width / (float)size.Width, painter.Height / (float)size.Height));
        var image = sprites.Figure(look, MapFacing.Down, 1, MathF.Floor(tile), shadow: false).Image;
        painter.Canvas.DrawImage(image, (painter.Width - image.Width) / 2, (painter.Height - image.Height) / 2, painter.Sampling,
            painter.Paint(SKColors.White.WithAlpha(Color.Alpha)));
    }

    /// <summary>A colour that is being chosen passes through many others.</summary>
    void Forget()
    {
        if (look is not null) WorldSystem.Instance.Sprites.Forget(look);
        look = null;
    }
}
