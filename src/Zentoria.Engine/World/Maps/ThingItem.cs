using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Maps;

/// <summary>One thing of a map: a house, a bench, a gull.</summary>
sealed class ThingItem : WorldItem
{
    /// <summary>The room for letters on the plate over a door, and how high above its foot they stand.</summary>
    const float plateWide = 1.44f, plateHeight = 3.27f;

    /// <summary>Through a thinner colour, such as a shadow, one sees.</summary>
    const byte thick = 128;

    /// <summary>So high, in tiles, is what lies on a table.</summary>
    const float aloft = .7f;

    static readonly SKColor cream = new(0xFB, 0xF5, 0xE9), ink = new(0x47, 0x31, 0x27);

    readonly ArtLibrary art;
    readonly MapThing thing;
    readonly Vector2 home;
    readonly string drawing;
    readonly Wanderer? wanderer;
    readonly Veil? veil;
    readonly bool turnsRound, glows;
    ArtImage? image, mirrored, lights, hourHand, letters;
    Glow? glow;
    Vector2 at;
    bool back;
    int tile;

    public ThingItem(ArtLibrary art, MapThing thing, MapPlace place, MapFloor floor, int order, bool glows)
    {
        (this.art, this.thing, this.glows) = (art, thing, glows);
        Place = place;
        at = home = place.At;
        drawing = "world/" + place.File;
        Layer = MapStage.LayerOf(thing.Layer);
        Order = order;
        Depth = home.Y - thing.Nearer;
        if (thing.Motion is { Kind: MapMotionKind.Wanders } motion) wanderer = new Wanderer(home, motion.By.X, floor, order);
        if (Layer == WorldLayer.Standing) veil = new Veil(thing.Nearer > aloft);
        turnsRound = wanderer is not null || thing.Motion is { Kind: MapMotionKind.Moves, By.X: not 0 } && Layer == WorldLayer.Standing;
    }

    public MapPlace Place { get; }

    /// <summary>Where it is at this moment, if it wanders about.</summary>
    public Vector2 At => at;

    /// <summary>What is seen through the windows of a room ends where the room does.</summary>
    public Bounds? Frame { get; init; }

    /// <summary>Or the snow on its roof.</summary>
    public override bool IsHouse => thing.IsHouse || thing.Nearer > aloft;

    public static SKColor? TintOf(MapThing thing) =>
        thing.Opacity < 1 ? (thing.Tint ?? SKColors.White).WithAlpha((byte)(thing.Opacity * 255)) : thing.Tint;

    public override void Prepare(int tile)
    {
        if (this.tile == tile) return;
        var scale = tile / 64f * (thing.Size ?? 1);
        image = art.Image(drawing, scale, TintOf(thing), thing.Mirror);
        // Letters would be read backwards.
        mirrored = turnsRound && !art.Picture(drawing).HasLetters ? art.Image(drawing, scale, TintOf(thing), !thing.Mirror) : image;
        lights = art.Exists(drawing + "_lights") ? art.Image(drawing + "_lights", scale, TintOf(thing), thing.Mirror) : null;
        glow = glows && lights is not null ? new Glow(art, lights, tile) : null;
        hourHand = art.Exists(drawing + "_hour") ? art.Image(drawing + "_hour", scale) : null;
        letters = thing.Writes is { Length: > 0 } word ? Letters(word, tile) : null;
        this.tile = tile;
    }

    bool HasPlate => thing.Trait == MapTrait.Plate;

    ArtImage Letters(string word, int tile)
    {
        if (!HasPlate) return art.Letters(word, 50, tile / 64f, cream);
        const float size = 22;
        var letters = art.Letters(word, size, tile / 64f, ink);
        var room = plateWide * tile / letters.Extent.Width;
        return room < 1 ? art.Letters(word, size * room, tile / 64f, ink) : letters;
    }

    public override void Move(double time)
    {
        if (thing.Motion is not { Kind: not MapMotionKind.Turns } motion) return;
        if (wanderer?.At(time) is { } place)
            (at, back) = (place.Point, place.GoesRight != FacesRight);
        else
            (at, back) = MapMotions.At(home, motion, time);
        Depth = at.Y - thing.Nearer;
    }

    public override bool IsSeen(WorldCanvas canvas) => image is null || canvas.Sees(at, image.Size.Width / tile, image.Size.Height / tile);

    public override bool Covers(Vector2 point)
    {
        // What goes about is gone in a moment.
        if (thing.Motion is not null) return false;
        // Nobody has looked at it yet.
        if (image is null) Prepare((int)Sprite.PixelsPerUnit);
        var x = (int)((point.X - at.X) * tile + image!.Size.Width / 2) - image.Offset.X;
        var y = (int)((at.Y - point.Y) * tile + image.Size.Height) - image.Offset.Y;
        if (x < 0 || y < 0 || x >= image.Extent.Width || y >= image.Extent.Height) return false;
        using var pixels = image.Image.PeekPixels();
        return pixels?.GetPixelColor(x, y).Alpha > thick;
    }

    public override void Draw(WorldCanvas canvas)
    {
        // After the tiles changed their size, what is not seen need not be made anew at once.
        if (tile != canvas.View.Tile && !IsSeen(canvas)) return;
        Prepare(canvas.View.Tile);
        if (Frame is not { } frame)
        {
            DrawWhole(canvas);
            return;
        }
        canvas.Canvas.Save();
        var (from, to) = (canvas.OnScreen(canvas.Pixel(new(frame.Min.X, frame.Max.Y))), canvas.OnScreen(canvas.Pixel(new(frame.Max.X, frame.Min.Y))));
        canvas.Canvas.ClipRect(new SKRect(from.X, from.Y, to.X, to.Y));
        DrawWhole(canvas);
        canvas.Canvas.Restore();
    }

    void DrawWhole(WorldCanvas canvas)
    {
        if (thing.Motion is { Kind: MapMotionKind.Turns } motion)
        {
            DrawTurned(canvas, image!, (float)(canvas.Time / motion.Seconds * 360 % 360));
            return;
        }
        var corner = canvas.Corner(at, image!.Size);
        var shown = back ? mirrored! : image;
        var paint = veil?.Over(canvas, shown, corner, Depth);
        canvas.Draw(shown, corner, paint);
        if (canvas.IsNight && lights is not null) canvas.Draw(lights, corner, paint);
        if (hourHand is not null) DrawTurned(canvas, hourHand, canvas.Hour * 30);
        if (letters is not null)
        {
            var middle = HasPlate ? plateHeight : image.Size.Height / tile / 2;
            canvas.Draw(letters, canvas.Corner(at + new Vector2(0, middle - letters.Size.Height / tile / 2), letters.Size), paint);
        }
    }

    public override void Shine(LightMap map) => glow?.Draw(map, at);

    bool FacesRight => thing.Mirror != (thing.Trait == MapTrait.Rightwards);

    void DrawTurned(WorldCanvas canvas, ArtImage image, float degrees)
    {
        var corner = canvas.OnScreen(canvas.Corner(home, image.Size));
        var middle = new SKPoint(corner.X + image.Size.Width / 2, corner.Y + image.Size.Height / 2);
        var reach = Math.Max(image.Size.Width, image.Size.Height);
        if (middle.X < -reach || middle.Y < -reach || middle.X > canvas.View.Screen.Width + reach || middle.Y > canvas.View.Screen.Height + reach)
            return;
        canvas.Canvas.Save();
        canvas.Canvas.RotateDegrees(degrees, middle.X, middle.Y);
        canvas.Canvas.DrawImage(image.Image, corner.X + image.Offset.X, corner.Y + image.Offset.Y, new SKSamplingOptions(SKFilterMode.Linear));
        canvas.Canvas.Restore();
    }
}
