using SkiaSharp;
using Zentoria.Engine.Canvas;

namespace Zentoria.Game.Introduction;

/// <summary>Where the window has another shape than a picture, its reflection goes on beyond the edges and fades.</summary>
public sealed class PictureSurroundings : Graphic
{
    [Authored] Image _image = null!;
    [Authored] float _width = 160;
    /// <summary>Off, what lies at the edge is not seen twice: only its colours go on.</summary>
    [Authored] bool _isReflection = true;

    SKShader? fading;

    protected override float Margin => _width;

    protected override int Picture => HashCode.Combine(_image.Sprite, _width, _isReflection);

    protected override void OnDestroyed() => fading?.Dispose();

    protected override void Paint(Painter painter)
    {
        if (_image.Sprite is not { } sprite) return;
        var (art, canvas) = (ArtLibrary.Instance, painter.Canvas);
        var picture = art.Image(sprite.Path, painter.Height / art.Picture(sprite.Path).Size.Height);
        for (var side = 0; side < 4; side++)
        {
            canvas.Save();
            // Each time the edge in question lies where the canvas begins, and what is beyond it to the right.
            canvas.Concat(side switch
            {
                0 => SKMatrix.CreateScale(-1, 1),
                1 => SKMatrix.CreateTranslation(painter.Width, 0),
                2 => new SKMatrix(0, 1, 0, -1, 0, 0, 0, 0, 1),
                _ => new SKMatrix(0, 1, 0, 1, 0, painter.Height, 0, 0, 1),
            });
            PaintBeyond(painter, picture, side);
            canvas.Restore();
        }
    }

    void PaintBeyond(Painter painter, ArtImage picture, int side)
    {
        var (canvas, width) = (painter.Canvas, _width * painter.Scale);
        var strip = SKRect.Create(width, side < 2 ? painter.Height : painter.Width);
        if (canvas.QuickReject(strip)) return;
        canvas.ClipRect(strip);
        canvas.SaveLayer();
        canvas.Save();
        if (!_isReflection) canvas.Scale(width * 4, 1);
        canvas.Concat(side switch
        {
            0 => SKMatrix.Identity,
            1 => new SKMatrix(-1, 0, painter.Width, 0, 1, 0, 0, 0, 1),
            2 => new SKMatrix(0, 1, 0, 1, 0, 0, 0, 0, 1),
            _ => new SKMatrix(0, -1, painter.Height, 1, 0, 0, 0, 0, 1),
        });
        canvas.DrawImage(picture.Image, picture.Offset.X, picture.Offset.Y, painter.Sampling, painter.Paint(SKColors.White));
        canvas.Restore();
        var paint = painter.Paint(SKColors.White);
        paint.Color = SKColors.White;
        paint.BlendMode = SKBlendMode.DstIn;
        fading ??= SKShader.CreateLinearGradient(SKPoint.Empty, new SKPoint(1, 0), [SKColors.White, SKColors.Transparent], SKShaderTileMode.Clamp);
        paint.Shader = fading;
        canvas.Scale(width, 1);
        canvas.DrawPaint(paint);
        paint.Shader = null;
        canvas.Restore();
    }
}
