using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Interface.Screens;

namespace Zentoria.Tests.Interface;

public sealed class StillnessTests
{
    [Fact]
    public void AStillScreenIsNotDrawnAgainUntilSomethingChanges()
    {
        using var game = new TestGame("interface-sample") { IsDrawn = true };
        Asset<UIScreen>("screens/options").Open();
        game.Devices.MoveTo(new(2, 2));
        game.Seconds(2);

        Assert.InRange(DrawnFrames(game, 60), 1, 3);
        Assert.Equal(60, DrawnFrames(game, 60, () => game.Get<Text>("Screen/Title").Value += "!"));
        game.Tap(Key.DownArrow);
        Assert.InRange(DrawnFrames(game, 60), 1, 60);
    }

    /// <summary>What a sheet hides is left out, and nothing else.</summary>
    [Theory]
    [InlineData("options", 1280, 720)]
    [InlineData("options", 1001, 777)]
    [InlineData("dictionary", 1280, 720)]
    [InlineData("kana", 1366, 768)]
    [InlineData("menu", 1280, 720)]
    public void WhatIsHiddenIsNotMissed(string screen, int width, int height)
    {
        using var game = new TestGame("tottoriCafe", width, height) { IsDrawn = true };
        Asset<UIScreen>("screens/" + screen).Open();
        game.Seconds(2);
        var window = (OffscreenWindow)game.App.Services.Get<IScreen>();
        window.Canvas!.Clear(SKColors.Magenta);
        game.Seconds(.6);
        using var shown = window.Snapshot();
        CanvasSystem.Instance.Draw(window.Canvas!);
        using var whole = window.Snapshot();
        Assert.True(shown.PeekPixels().GetPixelSpan().SequenceEqual(whole.PeekPixels().GetPixelSpan()));
    }

    /// <summary>A frame that is not drawn leaves a mark on the picture alone.</summary>
    static int DrawnFrames(TestGame game, int frames, Action? eachFrame = null)
    {
        var canvas = game.App.Services.Get<IScreen>().Canvas!;
        var drawn = 0;
        for (var i = 0; i < frames; i++)
        {
            canvas.Clear(SKColors.Magenta);
            eachFrame?.Invoke();
            game.Frames(1);
            using var picture = ((OffscreenWindow)game.App.Services.Get<IScreen>()).Snapshot();
            using var pixels = picture.PeekPixels() ?? throw new InvalidOperationException("The picture cannot be read.");
            if (pixels.GetPixelColor(0, 0) != SKColors.Magenta) drawn++;
        }
        return drawn;
    }
}
