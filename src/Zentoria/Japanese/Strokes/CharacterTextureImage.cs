using SkiaSharp;
using Zentoria.Engine.Canvas;

namespace Zentoria.Japanese.Strokes;

/// <summary>Shows the picture of a displayer in its own colour, as large as its rectangle allows.</summary>
public sealed class CharacterTextureImage : Graphic
{
    [Authored] CharacterTexture _texture = null!;

    public CharacterTexture Texture => _texture;

    protected override SKColor DefaultColor => new(0x2B, 0x2A, 0x33);

    protected override void Paint(Painter painter)
    {
        var side = Math.Min(painter.Width, painter.Height);
        painter.Canvas.Translate((painter.Width - side) / 2f, (painter.Height - side) / 2f);
        _texture.Paint(painter.Canvas, side, painter.Paint(Color));
    }
}
