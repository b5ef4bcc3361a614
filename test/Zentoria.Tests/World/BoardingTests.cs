using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Sound;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Interaction;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

public sealed class BoardingTests
{
    /// <summary>Nobody makes room for a boat that they get into.</summary>
    [Fact]
    public void WhoBoardsFromTheVeryEdgeTakesTheirSeat()
    {
        var journey = new Journey();
        journey.Begin("kurashiki", static () => Journey.Do(Journey.StepsUntil("boatWords")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        var (player, boat) = (game.Find("Player"), game.Find("boatCanal"));
        player.Transform.Position = boat.Transform.Position + new Vector3(.3f, .3f, 0);
        game.Frames(3);
        player.Get<Interactor>()!.Interact(boat.GetInChildren<CarrierInteractable>()!);
        game.Seconds(.6);
        Assert.Equal("Seat", player.Parent!.Name);
        Assert.Equal(Vector3.Zero, player.Transform.LocalPosition);
    }

    /// <summary>Not between the lamp and the water, where there is hardly a way out.</summary>
    [Theory]
    [InlineData("lampWater", 2.5f, 0)]
    [InlineData("lampWater", -2.4f, -1)]
    [InlineData("lampBird", -2.4f, -1)]
    public void WhoeverGetsOffBesideALampWalksAwayByTheFirstClick(string lamp, float x, float y)
    {
        var journey = new Journey();
        journey.Begin("kurashiki", static () => Journey.Do(Journey.StepsUntil("lightTheCanal")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        StoryStarts.Instance.Start(["ride", "boatCanal"]);
        game.Seconds(1.5);
        game.SeeSceneOut();
        game.Find("boatCanal").Transform.Position = game.Find(lamp).Transform.Position + new Vector3(0, 1.1f, 0);
        game.Seconds(1);
        game.Click("GetOff");
        game.Seconds(1);
        var (player, from) = (game.Find("Player").Transform, game.Find("Player").Transform.Position);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(from.ToVector2() + new Vector2(x, y)));
        game.Seconds(1);
        Assert.True((player.Position - from).Length() > 1, $"From {from} one gets to {player.Position}.");
    }

    /// <summary>In its middle and at its edge. Whoever rows up to it and gets off has the boat behind it.</summary>
    [Theory]
    [InlineData("poem", 0, 1.25f)]
    [InlineData("poem", .8f, 1.5f)]
    [InlineData("landing", 0, 1.2f)]
    [InlineData("boatCanal", 1.3f, 1.4f)]
    public void AClickMeansWhatStandsBeforeTheBoat(string what, float x, float y)
    {
        var journey = new Journey();
        journey.Begin("kurashiki", static () => Journey.Do(Journey.StepsUntil("lightTheCanal")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var sign = game.Find(what == "boatCanal" ? "poem" : what).Transform.Position;
        game.Find("boatCanal").Transform.Position = sign + new Vector3(.3f, 1.3f, 0);
        game.Find("Player").Transform.Position = sign + new Vector3(1.4f, .2f, 0);
        game.Seconds(1);
        IInteractable? met = null;
        using var meeting = game.Get<Interactor>("Player").OnInteractionStarted.Subscribe(one => met = one);
        game.Click(WorldCamera.Current!.WorldToScreen(game.Find(what).Transform.Position.ToVector2() + new Vector2(x, y)));
        game.Until(() => met is not null, 10);
        Assert.Equal(what, met is CarrierInteractable ? "boatCanal" : met!.Transform.Object.Name);
    }

    /// <summary>The place begins its own when it has loaded.</summary>
    [Fact]
    public void WhoComesBackIntoThePeachHearsItsMusicAgain()
    {
        var journey = new Journey();
        journey.Begin("kourakuen", static () => Journey.Do(Journey.StepsUntil("peachBoat")));
        using (var before = journey.Continue())
        {
            before.SeeSceneOut();
            StoryStarts.Instance.Start(["ride", "boatPeach"]);
            before.Seconds(2);
        }
        using var after = journey.Continue();
        Assert.True(after.Find("boatPeach").Get<PassengerCarrier>()!.ContainsPlayer());
        Assert.Equal("music/harbour", GameMusicPlayer.Instance!.GetCurrentMusic()!.Address);
    }
}
