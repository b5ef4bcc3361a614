using System.Numerics;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;

namespace Zentoria.Engine.Tests.World;

public sealed class WorldComponentTests : IDisposable
{
    static readonly SKSizeI screen = new(160, 90);
    static readonly SKColor nothing = new(10, 20, 30);

    readonly string folder = Directory.CreateTempSubdirectory("world").FullName;
    readonly App app = new();
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(screen.Width, screen.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
    readonly WorldCamera camera;

    public WorldComponentTests()
    {
        File.WriteAllText(Path.Combine(folder, "box.svg"),
            "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 64 64'><rect width='64' height='64' fill='#FFF'/></svg>");
        app.Services.Add(new ArtLibrary(folder, static text => throw new InvalidOperationException(text)));
        WorldSystem.Instance.View.Background = nothing;
        camera = Add<WorldCamera>(new Vector2(0, 0));
        camera.Size = 4.5f;
    }

    public void Dispose()
    {
        app.Dispose();
        surface.Dispose();
        Directory.Delete(folder, true);
    }

    T Add<T>(Vector2 at, SceneObject? parent = null) where T : Component, new()
    {
        var made = new SceneObject(typeof(T).Name);
        made.Transform.LocalPosition = new Vector3(at, 0);
        var component = made.AddComponent<T>();
        if (parent is null)
            app.Scenes.Active.Add(made);
        else
            made.SetParent(parent);
        return component;
    }

    SpriteRenderer Box(Vector2 at, SKColor colour, SceneObject? parent = null, int order = 0)
    {
        var box = Add<SpriteRenderer>(at, parent);
        (box.Sprite, box.Color, box.SortingOrder) = (new Sprite("box"), colour, order);
        return box;
    }

    /// <summary>The colour at a point of the world, where one unit is ten pixels.</summary>
    SKColor See(float x, float y)
    {
        app.RunFrame(.02);
        WorldSystem.Instance.Draw(surface.Canvas, screen);
        var point = camera.WorldToScreen(new Vector2(x, y));
        using var bitmap = SKBitmap.FromImage(surface.Snapshot());
        return bitmap.GetPixel((int)point.X, screen.Height - 1 - (int)point.Y);
    }

    [Fact]
    public void WhoStandsLowerHidesWhoStandsHigher()
    {
        var red = Box(new(0, 0), SKColors.Red);
        Box(new(0, .5f), SKColors.Blue);
        Assert.Equal(SKColors.Red, See(0, .7f));
        red.Transform.LocalPosition = new(0, .8f, 0);
        Assert.Equal(SKColors.Blue, See(0, .9f));
    }

    [Fact]
    public void AGroupIsDrawnAsOneAndOrderedWithin()
    {
        var group = Add<SortingGroup>(new(0, 0)).Object;
        Box(new(0, 2), SKColors.Red, group, order: 2);
        Box(new(0, 1.8f), SKColors.Lime, group, order: 1);
        Box(new(0, 1.5f), SKColors.Blue);
        Assert.Equal(SKColors.Red, See(0, 2.4f));     // the group's feet are lower than the blue box
        group.Active = false;
        Assert.Equal(SKColors.Blue, See(0, 2.4f));
    }

    [Fact]
    public void SpritesFollowTheirObjectWhileItGrowsAndTurns()
    {
        var box = Box(new(2, 0), SKColors.Red);
        Assert.Equal(nothing, See(2, 1.5f));
        for (var size = 1f; size <= 2; size += .25f)
        {
            box.Transform.LocalScale = new(size, size, 1);
            Assert.Equal(SKColors.Red, See(2, size - .3f));
        }
        box.Transform.LocalScale = Vector3.One;
        box.Transform.LocalRotation = 90;             // falls over to the left
        Assert.Equal(SKColors.Red, See(1.3f, .2f));
        Assert.Equal(nothing, See(2.4f, .2f));
        box.Enabled = false;
        Assert.Equal(nothing, See(1.3f, .2f));
    }

    [Fact]
    public void TheChosenThingWearsARim()
    {
        var box = Box(new(0, 0), SKColors.Red);
        Assert.Equal(nothing, See(.65f, .5f));
        box.Outline = SKColors.Yellow;
        Assert.Equal(SKColors.Yellow, See(.65f, .5f));
        Assert.Equal(SKColors.Red, See(0, .5f));
    }

    [Fact]
    public void TheCameraKnowsWhatItSees()
    {
        See(0, 0);
        camera.Transform.LocalPosition = new(100, 50, 0);
        Assert.Equal(new Vector2(.5f), camera.WorldToViewport(new(100, 50)));
        Assert.Equal(new Vector2(1), camera.WorldToViewport(new(108, 54.5f)));
        Assert.Equal(new Vector2(92, 45.5f), camera.ScreenToWorld(default));
        Assert.True(camera.Sees(new(92, 50)));
        Assert.False(camera.Sees(new(91.9f, 50)));
    }

    [Fact]
    public void ParticlesComeWhilePlayingAndEndByThemselves()
    {
        var dust = Add<ParticleSystem>(new(0, 0));
        for (var frame = 0; frame < 25; frame++)
            app.RunFrame(.02);
        Assert.InRange(dust.Count, 4, 6);
        dust.Stop();
        for (var frame = 0; frame < 60; frame++)
            app.RunFrame(.02);
        Assert.Equal(0, dust.Count);
        dust.Emit(3);
        Assert.Equal(3, dust.Count);
    }
}
