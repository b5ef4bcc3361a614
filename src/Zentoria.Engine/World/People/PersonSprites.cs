using System.Collections.Concurrent;
using SkiaSharp;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;

namespace Zentoria.Engine.World.People;

/// <summary>Whole people as images, one for each look, direction and step. Any thread may ask.</summary>
public sealed class PersonSprites(PersonPainter painter) : IDisposable
{
    readonly ConcurrentDictionary<FigureKey, Lazy<ArtImage>> figures = new();
    readonly ConcurrentDictionary<(PersonLook, PersonExpression, float), Lazy<ArtImage>> portraits = new();

    readonly record struct FigureKey(PersonLook Look, MapFacing Facing, int Step, float Tile, bool Shadow);

    /// <summary>Somebody at so many pixels to a tile. The image's offset is measured from the foot point.</summary>
    public ArtImage Figure(PersonLook look, MapFacing facing, int step, float tile, bool shadow = true) =>
        figures.GetOrAdd(new FigureKey(look, facing, step, tile, shadow), static (key, sprites) => new(() => sprites.Make(key)), this).Value;

    /// <summary>A portrait with this many pixels to a side.</summary>
    public ArtImage Portrait(PersonLook look, PersonExpression expression, float side) =>
        portraits.GetOrAdd((look, expression, side), static (key, sprites) => new(() => sprites.Make(key.Item1, key.Item2, key.Item3)), this).Value;

    /// <summary>Makes everything somebody needs for walking about, so that no frame waits for it.</summary>
    public void Prepare(PersonLook look, float tile)
    {
        foreach (var facing in Enum.GetValues<MapFacing>())
            for (var step = 1; step <= 3; step++)
                Figure(look, facing, step, tile);
    }

    /// <summary>Lets go of somebody's images, say when the player has changed clothes. Who still shows one keeps it.</summary>
    public void Forget(PersonLook look)
    {
        foreach (var key in figures.Keys)
            if (key.Look.Equals(look)) figures.TryRemove(key, out _);
        foreach (var key in portraits.Keys)
            if (key.Item1.Equals(look)) portraits.TryRemove(key, out _);
    }

    /// <summary>Lets go of somebody's images of one size: so many pixels to a tile or to a side.</summary>
    public void Forget(PersonLook look, float size)
    {
        foreach (var key in figures.Keys)
            if (key.Tile == size && key.Look.Equals(look)) figures.TryRemove(key, out _);
        foreach (var key in portraits.Keys)
            if (key.Item3 == size && key.Item1.Equals(look)) portraits.TryRemove(key, out _);
    }

    /// <summary>Lets go of the figures made for another size of tile.</summary>
    public void KeepOnly(float tile)
    {
        foreach (var key in figures.Keys)
            if (key.Tile != tile) figures.TryRemove(key, out _);
    }

    public void Dispose()
    {
        foreach (var image in figures.Values.Concat(portraits.Values))
            image.Value.Image.Dispose();
        figures.Clear();
        portraits.Clear();
    }

    ArtImage Make(FigureKey key)
    {
        var scale = key.Tile / 64 * key.Look.Size;
        // The foot point lies on a whole pixel, so that nobody jumps when turning or stepping.
        int left = (int)MathF.Ceiling(PersonPainter.FigureFoot.X * scale), top = (int)MathF.Ceiling(PersonPainter.FigureFoot.Y * scale);
        var below = (PersonPainter.FigureSize.Height - PersonPainter.FigureFoot.Y) * scale;
        var image = ArtRaster.Make(new SKSize(2 * left, top + below), canvas =>
        {
            canvas.Translate(left, top);
            canvas.Scale(scale);
            canvas.Translate(-PersonPainter.FigureFoot.X, -PersonPainter.FigureFoot.Y);
            painter.DrawFigure(canvas, key.Look, key.Facing, key.Step, key.Shadow);
        });
        return image with { Offset = image.Offset - new SKPointI(left, top) };
    }

    ArtImage Make(PersonLook look, PersonExpression expression, float side) =>
        ArtRaster.Make(new SKSize(side, side), canvas =>
        {
            canvas.Scale(side / PersonPainter.PortraitSize.Width);
            painter.DrawPortrait(canvas, look, expression);
        });
}
