using Xunit;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Animators;

namespace Zentoria.Tests.Toolkit;

public sealed class SmallAnimationTests : IDisposable
{
    readonly AuthoredGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnOrnamentSwingsBetweenItsPlaceAndTheOtherEnd()
    {
        var ornament = game.Add("Door",
            """<Object name="Bell" at="3,2"><OscillationAnimator oscillationPeriod="1" oscillationAmplitude="0.5" ease="Linear" /></Object>""").Children[0];
        game.Seconds(1);
        Assert.Equal(0.5f, ornament.Transform.LocalPosition.Y, 0.05f);
        game.Seconds(1);
        Assert.Equal(2, ornament.Transform.LocalPosition.Y, 0.05f);
        game.Seconds(0.5);
        ornament.Active = false;
        game.Seconds(0.3);
        Assert.Equal(1.25f, ornament.Transform.LocalPosition.Y, 0.05f);
        ornament.Active = true;
        game.Seconds(1);
        Assert.Equal(0.5f, ornament.Transform.LocalPosition.Y, 0.05f);
        Assert.Equal(3, ornament.Transform.LocalPosition.X);
    }

    [Fact]
    public void PicturesChangeInGameTime()
    {
        var flag = game.Add("Flag", """<SpriteRenderer /><SpriteContinuousAnimator sprites="a b c" animationSpeed="10" />""");
        var shown = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            shown.Add(flag.Get<SpriteRenderer>()!.Sprite!.Path);
            game.Frames(7);
        }
        Assert.Equal(["a", "b", "c", "a"], shown);
        game.App.Time.TimeScale = 0;
        game.Seconds(1);
        Assert.Equal("b", flag.Get<SpriteRenderer>()!.Sprite!.Path);
        game.App.Time.TimeScale = 1;
        flag.Get<SpriteContinuousAnimator>()!.StopAnimation();
        game.Seconds(1);
        Assert.Equal("b", flag.Get<SpriteRenderer>()!.Sprite!.Path);
    }

    [Fact]
    public void AWheelTurnsAtItsSpeed()
    {
        var wheel = game.Add("Wheel", """<ContinuousRotator degreePerSecond="-90" />""");
        game.Seconds(2);
        Assert.Equal(-180, wheel.Transform.LocalRotation, 1f);
    }
}
