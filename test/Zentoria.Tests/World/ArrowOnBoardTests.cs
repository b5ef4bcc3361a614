using System.Numerics;
using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Interaction;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

/// <summary>Whoever rides a boat or a camel gets to the task by clicking nothing but the red arrow.</summary>
public sealed class ArrowOnBoardTests
{
    const int starts = 5, mostClicks = 12;

    [Theory]
    [InlineData("ritsurin", "rowAcross", "boatRitsurin")]
    [InlineData("ritsurin", "pierWords", "boatRitsurin")]
    [InlineData("kourakuen", "peachBoat", "boatPeach")]
    [InlineData("kourakuen", "borrowedCastle", "boatPeach")]
    [InlineData("kurashiki", "newTrousers", "boatCanal")]
    [InlineData("kurashiki", "lanternDuel", "boatCanal")]
    [InlineData("dunes", "camelTaxi", "camel")]
    [InlineData("dunes", "windWords", "camel")]
    public void TheArrowLeadsToTheTaskFromEverywhere(string scene, string step, string vehicle)
    {
        var lost = new List<string>();
        for (var start = 0; start < starts; start++)
        {
            var journey = new Journey();
            journey.Begin(scene, () =>
            {
                Journey.Do(Journey.StepsUntil(step));
                // The camel has got up.
                Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add("dunes/camelRises");
            });
            using var game = journey.Continue();
            game.SeeSceneOut();
            WalkOptions.Instance.ClickToMoveEnabled.Value = true;
            var ride = game.Find(vehicle);
            StoryStarts.Instance.Start(["ride", vehicle]);
            game.Seconds(1.5);
            var places = Helm.PlacesOf(ride);
            var from = places[start * (places.Count - 1) / (starts - 1)];
            ride.Transform.Position = new Vector3(from, 0);
            game.Seconds(1.5);
            var way = new List<string>();
            for (var clicks = 0; clicks < mostClicks && !IsThere(game, ride); clicks++)
            {
                way.Add($"{Place(game.Find("Player")):0.0}");
                if (game.FindOrNone("TaskArrow") is { } arrow) game.Devices.Click(WorldCamera.Current!.WorldToScreen(Place(arrow)));
                game.Seconds(2);
                var (seen, still) = (Place(game.Find("Player")), 0);
                while (still < 3 && !IsThere(game, ride))
                {
                    game.Seconds(.5);
                    still = Place(game.Find("Player")) == seen ? still + 1 : 0;
                    seen = Place(game.Find("Player"));
                }
            }
            if (!IsThere(game, ride))
                lost.Add($"{vehicle} from {from}: {string.Join(" ", way)} to {Place(game.Find("Player"))}, {(ride.Get<PassengerCarrier>()!.ContainsPlayer() ? "on board" : "on foot")}");
        }
        Assert.True(lost.Count == 0, string.Join("\n", lost));
    }

    [Fact]
    public void WhoeverGotOffTheCamelTooEarlyIsLedBackToItAndOn()
    {
        var journey = new Journey();
        journey.Begin("dunes", static () =>
        {
            Journey.Do(Journey.StepsUntil("camelTaxi"));
            Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add("dunes/camelRises");
        });
        using var game = journey.Continue();
        game.SeeSceneOut();
        var player = new Traveller(game, Way.Mouse);
        StoryStarts.Instance.Start(["ride", "camel"]);
        game.Seconds(1.5);
        player.Attend();
        var camel = game.Find("camel").Get<PassengerCarrier>()!;
        game.Click("GetOff");
        game.Seconds(1);
        Assert.False(camel.ContainsPlayer());
        Follow();
        Assert.True(camel.ContainsPlayer());
        for (var clicks = 0; clicks < mostClicks && !StoryConditions.Instance.HasHappened("camelTaxi"); clicks++) Follow();
        Assert.True(StoryConditions.Instance.HasHappened("camelTaxi"));

        void Follow()
        {
            game.Until(() => game.FindOrNone("TaskArrow") is not null);
            game.Devices.Click(WorldCamera.Current!.WorldToScreen(Place(game.Find("TaskArrow"))));
            game.Seconds(5);
            player.Attend();
        }
    }

    /// <summary>Right behind the camel one would seem to sit on it still.</summary>
    [Fact]
    public void WhoGetsOffTheCamelIsSeenBesideIt()
    {
        var journey = new Journey();
        journey.Begin("dunes", static () =>
        {
            Journey.Do(Journey.StepsUntil("windWords"));
            Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add("dunes/camelRises");
        });
        using var game = journey.Continue();
        game.SeeSceneOut();
        var camel = game.Find("camel");
        var (sensor, hidden, seen) = (camel.Get<DisembarkationSpotSensor>()!, 0, 0);
        StoryStarts.Instance.Start(["ride", "camel"]);
        game.Seconds(1.5);
        foreach (var place in Helm.PlacesOf(camel).Where(static (_, i) => i % 7 == 0))
        {
            camel.Transform.Position = new Vector3(place, 0);
            game.Frames(4);
            if (sensor.NearestSpot is not { } spot) continue;
            seen++;
            var from = Place(spot.Object) - place;
            if (from.Y is > 0 and < 2 && Math.Abs(from.X) < 1) hidden++;
        }
        // Here and there no other place is in reach.
        Assert.True(seen > 100 && hidden < seen / 50, $"{hidden} of {seen}");
    }

    /// <summary>The story goes on, or whoever has the task is in sight of somebody on foot.</summary>
    static bool IsThere(TestGame game, SceneObject ride) =>
        ride.IsDestroyed || SceneLoader.Instance is { IsBusy: true } || ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning
        || !game.Get<Interactor>("Player").Enabled.Value
        || !ride.Get<PassengerCarrier>()!.ContainsPlayer() && game.FindOrNone("TaskArrow") is null;

    static Vector2 Place(SceneObject one) => one.Transform.Position.ToVector2();
}
