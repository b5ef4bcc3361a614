using System.Numerics;
using Xunit;
using Zentoria.Interface.Sound;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.World.Interaction;
using Zentoria.World.Vehicles;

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
