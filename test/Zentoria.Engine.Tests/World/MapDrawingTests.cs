using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Drawing;
using Zentoria.Engine.World.Maps;
using Zentoria.Engine.World.People;

namespace Zentoria.Engine.Tests.World;

public sealed class MapDrawingTests : IDisposable
{
    static readonly SKSizeI screen = new(640, 360);

    readonly ArtLibrary art = new(Path.Combine(ContentFolder.Find(), "art"), static text => throw new InvalidOperationException(text));
    readonly MapLibrary maps = new(Path.Combine(ContentFolder.Find(), "maps"));
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(screen.Width, screen.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
    readonly WorldView view = new();

    public void Dispose()
    {
        view.Dispose();
        surface.Dispose();
        art.Dispose();
    }

    MapRoom Open(string scene) => Build(scene).Room;

    MapStage Build(string scene)
    {
        var people = new PersonCatalog(art.PathOf("people"));
        var map = maps.Load(scene);
        return new MapStage(view, art, people, new PersonSprites(new PersonPainter(art, people)), map, map.Rooms[0],
            limits => limits is { From: null, Until: null });
    }

    uint[] Draw(Vector2 center, double time = 0)
    {
        view.Draw(surface.Canvas, new CameraView(center, 21, screen), time);
        using var pixels = surface.PeekPixels();
        return MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()).ToArray();
    }

    [Fact]
    public void NothingTremblesWhenTheCameraMovesByAPixel()
    {
        Open("takamatsu");
        var before = Draw(new Vector2(50, -25));
        var after = Draw(new Vector2(50 + 1 / 21f, -25));
        var different = 0;
        for (var y = 0; y < screen.Height; y++)
            for (var x = 1; x < screen.Width; x++)
                if (before[y * screen.Width + x] != after[y * screen.Width + x - 1]) different++;
        Assert.Equal(0, different);
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        Open("takamatsu");
        view.Prepare(21);
        view.IsNight = true;
        view.Shade = MapStage.Night;
        var camera = new CameraView(new Vector2(50, -25), 21, screen);
        for (var frame = 0; frame < 400; frame++)
            view.Draw(surface.Canvas, camera, frame / 60.0);
        Assert.InRange(Allocations.Of(() =>
        {
            for (var frame = 0; frame < 100; frame++) view.Draw(surface.Canvas, camera, frame / 60.0);
        }), 0, 100);
    }

    /// <summary>One pixel of the crown, with the hero behind it and beside it.</summary>
    [Fact]
    public void ATreeBeforeTheHeroIsSeenThrough()
    {
        var tree = Open("takamatsu").Things.SelectMany(thing => thing.Places).First(place => place.File == "props/cherry_tree").At;
        var people = new PersonCatalog(art.PathOf("people"));
        var hero = new PersonItem(new PersonSprites(new PersonPainter(art, people)), people.Look("player")!) { Position = tree + new Vector2(0, 1) };
        view.Add(hero);
        var leaves = (screen.Height / 2 - 45) * screen.Width + screen.Width / 2;
        var hidden = Draw(tree)[leaves];
        view.Hero = hero;
        Assert.NotEqual(hidden, Draw(tree, 1)[leaves]);
        for (var frame = 0; frame < 400; frame++) DrawSteadily(frame);
        Assert.InRange(Allocations.Of(() =>
        {
            for (var frame = 0; frame < 100; frame++) DrawSteadily(frame);
        }), 0, 100);
        hero.Position += new Vector2(3, 0);
        Assert.Equal(hidden, Draw(tree, 20)[leaves]);

        void DrawSteadily(int frame) => view.Draw(surface.Canvas, new CameraView(tree, 21, screen), 1 + frame / 60.0);
    }

    /// <summary>The cat on the low roof of the kiln, with only the brow of the hero behind it.</summary>
    [Fact]
    public void WhatLiesOnSomethingIsNoMask()
    {
        var cat = Open("bizen").Things.SelectMany(thing => thing.Places).First(place => place.File == "props/cat_asleep").At;
        var people = new PersonCatalog(art.PathOf("people"));
        var hero = new PersonItem(new PersonSprites(new PersonPainter(art, people)), people.Look("player")!) { Position = cat + new Vector2(-.2f, -1.2f) };
        view.Add(hero);
        var fur = screen.Height / 2 * screen.Width + screen.Width / 2;
        var hidden = Draw(cat + new Vector2(0, .25f))[fur];
        view.Hero = hero;
        Assert.NotEqual(hidden, Draw(cat + new Vector2(0, .25f), 1)[fur]);
    }

    [Fact]
    public void AtNightOnlyWhatStandsNearALampKeepsItsColours()
    {
        var room = Open("takamatsu");
        var lamp = room.Things.SelectMany(thing => thing.Places).First(place => place.File == "props/street_lamp").At;
        var day = Draw(lamp);
        view.IsNight = true;
        view.Shade = MapStage.Night;
        var night = Draw(lamp);

        int foot = (screen.Height / 2 + 5) * screen.Width + screen.Width / 2 + 4, corner = screen.Width * screen.Height - 1;
        Assert.InRange(Brightness(night[foot]) / Brightness(day[foot]), .75f, 1);
        Assert.InRange(Brightness(night[corner]) / Brightness(day[corner]), .3f, .6f);

        static float Brightness(uint pixel) => (pixel & 255) + (pixel >> 8 & 255) + (pixel >> 16 & 255);
    }

    [Theory]
    [InlineData(46, 30)]
    [InlineData(45, 29)]
    public void TheLightMapIsMultipliedInToTheLastPixel(int width, int height)
    {
        using var picture = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var world = new WorldView { Background = new SKColor(200, 100, 255), Shade = new SKColor(128, 255, 0) };
        world.Draw(picture.Canvas, new CameraView(default, 10, new SKSizeI(width, height)), 0);
        using var bitmap = SKBitmap.FromImage(picture.Snapshot());
        Assert.All(bitmap.Pixels, pixel => Assert.Equal(new SKColor(100, 100, 0), pixel));
    }

    /// <summary>The light would jump when the scene is over.</summary>
    [Fact]
    public void AnEveningInASceneIsAsDarkAsThePlace()
    {
        var stage = Build("konpiraTheatre");
        var dim = view.Shade;
        stage.SetLight(true, 8);
        Assert.Equal(SKColors.White, view.Shade);
        stage.SetLight(true, 19);
        Assert.Equal(dim, view.Shade);
        Assert.NotEqual(MapStage.Night, dim);
    }

    [Fact]
    public void NightDarkensNoSigns()
    {
        using var picture = SKSurface.Create(new SKImageInfo(40, 40, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var world = new WorldView { Background = SKColors.White, Shade = new SKColor(128, 128, 128) };
        world.Add(new Patch(10) { Layer = WorldLayer.Sign });
        world.Add(new Patch(20) { Layer = WorldLayer.Over });
        world.Draw(picture.Canvas, new CameraView(default, 10, new SKSizeI(40, 40)), 0);
        using var bitmap = SKBitmap.FromImage(picture.Snapshot());
        Assert.Equal(new SKColor(200, 200, 200), bitmap.GetPixel(5, 5));
        Assert.Equal(new SKColor(100, 100, 100), bitmap.GetPixel(15, 5));
    }

    sealed class Patch(float size) : WorldItem
    {
        public override void Draw(WorldCanvas canvas)
        {
            using var paint = new SKPaint { Color = new SKColor(200, 200, 200) };
            canvas.Canvas.DrawRect(0, 0, size, size, paint);
        }
    }

    [Fact]
    public void ACanvasWithoutPixelsInMemoryIsDarkenedToo()
    {
        using var world = new WorldView { Background = new SKColor(200, 100, 255), Shade = new SKColor(128, 255, 0) };
        using var recorder = new SKPictureRecorder();
        world.Draw(recorder.BeginRecording(new SKRect(0, 0, 45, 29)), new CameraView(default, 10, new SKSizeI(45, 29)), 0);
        using var picture = recorder.EndRecording();
        using var bitmap = new SKBitmap(45, 29);
        using var canvas = new SKCanvas(bitmap);
        canvas.DrawPicture(picture);
        Assert.All(bitmap.Pixels, pixel => Assert.Equal(new SKColor(100, 100, 0), pixel));
    }

    // A picture of 21 x 19 tiles.
    [Theory]
    [InlineData(5, 5, 40, 40, 10.5f, 9.5f)]
    [InlineData(20, 39, 40, 40, 20, 30.5f)]
    [InlineData(1, 1, 8, 12, 4, 6)]
    public void TheCameraStaysInItsArea(float x, float y, float width, float height, float expectedX, float expectedY) =>
        Assert.Equal(
            new Vector2(expectedX, expectedY),
            new CameraView(new Vector2(x, y), 10, new SKSizeI(210, 190)).Within(new(default, new(width, height))).Center);
}
