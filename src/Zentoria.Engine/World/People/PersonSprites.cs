using SkiaSharp;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.World.People;

/// <summary>Whole people as images, one for each look, direction and step. Any thread may ask.</summary>
public sealed class PersonSprites : IDisposable
{
    const long mostBytes = 50_000_000;

    static readonly AppLocal<PersonSprites> instance = new(static () => Of(ArtLibrary.Instance));

    readonly PersonPainter painter;
    readonly ImageStore<FigureKey> figures;
    readonly ImageStore<PortraitKey> portraits;

    readonly record struct FigureKey(PersonLook Look, MapFacing Facing, int Step, float Tile, bool Shadow, MapPosture Posture, bool Holds);

    readonly record struct PortraitKey(PersonLook Look, PersonExpression Expression, float Side);

    public PersonSprites(PersonPainter painter)
    {
        this.painter = painter;
        figures = new(mostBytes, Make);
        portraits = new(mostBytes, Make);
    }

    /// <summary>The people of the running application.</summary>
    public static PersonSprites Instance
    {
        get => instance.Value;
        set => instance.Value = value;
    }

    public PersonCatalog People => painter.People;

    public static PersonSprites Of(ArtLibrary art) => new(new PersonPainter(art, new PersonCatalog(art.PathOf("people"))));

    /// <summary>Somebody at so many pixels to a tile. The image's offset is measured from the foot point.</summary>
    public ArtImage Figure(PersonLook look, MapFacing facing, int step, float tile, bool shadow = true, MapPosture posture = MapPosture.Stands,
        bool holds = false) =>
        figures.Get(new FigureKey(look, facing, step, tile, shadow, posture, holds));

    /// <summary>A portrait with this many pixels to a side.</summary>
    public ArtImage Portrait(PersonLook look, PersonExpression expression, float side) =>
        portraits.Get(new PortraitKey(look, expression, side));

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
        figures.Forget(key => key.Look.Equals(look));
        portraits.Forget(key => key.Look.Equals(look));
    }

    /// <summary>Lets go of somebody's images of one size: so many pixels to a tile or to a side.</summary>
    public void Forget(PersonLook look, float size)
    {
        figures.Forget(key => key.Tile == size && key.Look.Equals(look));
        portraits.Forget(key => key.Side == size && key.Look.Equals(look));
    }

    /// <summary>Lets go of the figures made for another size of tile.</summary>
    public void KeepOnly(float tile) => figures.Forget(key => key.Tile != tile);

    public void Dispose()
    {
        figures.Dispose();
        portraits.Dispose();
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
            painter.DrawFigure(canvas, key.Look, key.Facing, key.Step, key.Shadow, key.Posture, key.Holds);
        });
        return image with { Offset = image.Offset - new SKPointI(left, top) };
    }

    ArtImage Make(PortraitKey key) =>
        ArtRaster.Make(new SKSize(key.Side, key.Side), canvas =>
        {
            canvas.Scale(key.Side / PersonPainter.PortraitSize.Width);
            painter.DrawPortrait(canvas, key.Look, key.Expression);
        });
}
