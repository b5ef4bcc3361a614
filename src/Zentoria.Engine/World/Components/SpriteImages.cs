using SkiaSharp;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Content.Art;

namespace Zentoria.Engine.World.Components;

/// <summary>Makes images of drawings with a material and a rim baked in.</summary>
static class SpriteImages
{
    const int rim = 3;

    public static ArtImage Make(ArtLibrary art, string path, float scale, SKColor colour, bool mirror, Material? material, SKColor outline)
    {
        if (material is { Kind: MaterialKind.Tint }) colour = Multiply(colour, material.Color);
        var plain = art.Image(path, scale, colour, mirror);
        if (material is { Kind: not MaterialKind.Tint, Colors.Count: > 0 }) plain = Gradient(plain, material);
        return outline.Alpha == 0 ? plain : Outlined(plain, outline);
    }

    static SKColor Multiply(SKColor a, SKColor b) =>
        new((byte)(a.Red * b.Red / 255), (byte)(a.Green * b.Green / 255), (byte)(a.Blue * b.Blue / 255), (byte)(a.Alpha * b.Alpha / 255));

    static ArtImage Gradient(ArtImage plain, Material material) => ArtRaster.Make(plain.Size, canvas =>
    {
        plain.Draw(canvas, 0, 0);
        var end = material.Kind == MaterialKind.HorizontalGradient ? new SKPoint(plain.Size.Width, 0) : new SKPoint(0, plain.Size.Height);
        using var shader = SKShader.CreateLinearGradient(SKPoint.Empty, end, [.. material.Colors.Select(colour => colour.Color)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.SrcATop };
        canvas.DrawPaint(paint);
    });

    static ArtImage Outlined(ArtImage plain, SKColor outline)
    {
        var larger = new SKSize(plain.Size.Width + 2 * rim, plain.Size.Height + 2 * rim);
        var image = ArtRaster.Make(larger, canvas =>
        {
            using var colour = SKColorFilter.CreateBlendMode(outline, SKBlendMode.SrcIn);
            using var grown = SKImageFilter.CreateDilate(rim, rim);
            using var paint = new SKPaint { ColorFilter = colour, ImageFilter = grown };
            plain.Draw(canvas, rim, rim, paint);
            plain.Draw(canvas, rim, rim);
        });
        return image with { Offset = image.Offset - new SKPointI(rim, rim), Size = plain.Size };
    }
}
