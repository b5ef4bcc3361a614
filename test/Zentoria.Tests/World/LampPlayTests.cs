using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Interaction;
using Zentoria.World.Lights;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

public sealed class LampPlayTests
{
    /// <summary>As the poem has them.</summary>
    static readonly string[] lamps = ["Mountain", "Water", "Tree", "Bridge", "Bird", "Moon", "Person"];

    [Fact]
    public void WhoeverTakesTheLightsBackSeesAllOfThemAgain()
    {
        using var game = new TestGame("bizenKiln");
        game.SeeSceneOut();
        foreach (var isOn in new[] { false, true })
        {
            LightOptions.Instance.LightsEnabled.SetValue(isOn);
            Assert.Equal(isOn, game.App.Scenes.FindComponents<Light2D>().Exists(static x => x.IsActiveAndEnabled));
        }
    }

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void LampsAreLitInTheOrderOfThePoemAndAWrongOnePutsThemOut(Way way)
    {
        using var game = new TestGame("kurashiki");
        var ended = BeginTheEvening(game);
        var player = new Traveller(game, way);
        var helm = new Helm(game, player);
        helm.Board("boatCanal");
        Light("Tree");
        Assert.Equal(0, Burning(game));
        Light("Mountain");
        Light("Water");
        Light("Bird");
        Assert.Equal((0, 0), (Burning(game), BurningAfterComingBack()));
        helm.Board("boatCanal");
        foreach (var lamp in lamps[..3]) Light(lamp);

        Assert.Equal(3, BurningAfterComingBack());
        helm.Board("boatCanal");
        foreach (var lamp in lamps[3..]) Light(lamp);
        Assert.Equal(["lightTheCanal"], ended);
        Assert.Equal(lamps.Length, BurningAfterComingBack());

        void Light(string lamp) => helm.TurnTo("boatCanal", game.Get<Lamp>("Lamps/" + lamp));

        int BurningAfterComingBack()
        {
            game.App.Scenes.LoadNow("kurashiki", SceneLoadMode.Single);
            game.Seconds(1);
            return Burning(game);
        }
    }

    /// <summary>Its foot, its sign and its top, on whatever side of the canal the boat lies.</summary>
    [Fact]
    public void AClickOnALampLightsItFromWhereverTheBoatLies()
    {
        using var game = new TestGame("kurashiki");
        BeginTheEvening(game);
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var player = new Traveller(game, Way.Mouse);
        // Nothing glints in the wall any more, where one would stop to look.
        StoryStarts.Instance.Start(["secret", "tin06"]);
        new Helm(game, player).Board("boatCanal");
        var boat = game.Find("boatCanal");
        Lamp? met = null;
        using var meeting = game.Get<Interactor>("Player").OnInteractionStarted.Subscribe(x => met = x as Lamp);
        var (dark, tried) = (new List<string>(), 0);
        foreach (var from in Helm.PlacesOf(boat).Where(static (_, i) => i % 40 == 0))
            // In this order hardly one burns already.
            foreach (var lamp in game.Find("Lamps").GetAllInChildren<Lamp>().AsEnumerable().Reverse())
            {
                boat.Transform.Position = new Vector3(from, 0);
                game.Seconds(1.2);
                var point = lamp.Transform.Position.ToVector2() + new Vector2(0, .2f + tried % 3);
                if (lamp.Burns || !WorldCamera.Current!.Bounds.Contains(point) || Feet.IsCovered(point)) continue;
                (met, tried) = (null, tried + 1);
                game.Devices.Click(WorldCamera.Current.WorldToScreen(point));
                for (var i = 0; i < 20 && met is null; i++) game.Seconds(.5);
                if (met != lamp) dark.Add($"{lamp.Object.Parent!.Name} at {point} from {from} to {boat.Transform.Position}");
            }
        Assert.True(tried > 20 && dark.Count == 0, $"{dark.Count} of {tried}: {string.Join("; ", dark)}");
    }

    /// <summary>All along the canal and back.</summary>
    [Fact]
    public void WhoeverOnlyPassesOrStopsLightsNothingAndPutsNothingOut()
    {
        using var game = new TestGame("kurashiki");
        BeginTheEvening(game);
        var helm = new Helm(game, new Traveller(game, Way.Keyboard));
        helm.Board("boatCanal");
        helm.TurnTo("boatCanal", game.Get<Lamp>("Lamps/Mountain"));
        foreach (var lamp in lamps.Concat(lamps.Reverse()))
        {
            var place = game.Find("Lamps/" + lamp).Transform.Position.ToVector2();
            helm.SailTo("boatCanal", place, 0, () => game.Find("boatCanal").Transform.Position.ToVector2().DistanceTo(place) < 2.4f);
            game.Seconds(1);
            Assert.Equal(1, Burning(game));
        }
    }

    [Fact]
    public void BesideALampItsKeyLightsItAndElsewhereGetsOneOff()
    {
        using var game = new TestGame("kurashiki");
        BeginTheEvening(game);
        var helm = new Helm(game, new Traveller(game, Way.Keyboard));
        helm.Board("boatCanal");
        helm.TurnTo("boatCanal", game.Get<Lamp>("Lamps/Mountain"));
        // It burns already.
        game.Tap(Key.E);
        game.Seconds(1);
        Assert.False(game.Find("boatCanal").Get<PassengerCarrier>()!.ContainsPlayer());
        Assert.Equal(1, Burning(game));
    }

    /// <summary>One need not row to its own side first, nor out of the corner.</summary>
    [Theory]
    [InlineData("Mountain", 30, -15.5f)]
    [InlineData("Water", 35.4f, -14.5f)]
    [InlineData("Tree", 43.8f, -15.5f)]
    [InlineData("Bird", 50.5f, -14.5f)]
    [InlineData("Moon", 63.5f, -15.7f)]
    public void FromEitherSideOfTheCanalItsKeyLightsIt(string lamp, float x, float y)
    {
        using var game = new TestGame("kurashiki");
        BeginTheEvening(game);
        new Helm(game, new Traveller(game, Way.Keyboard)).Board("boatCanal");
        game.Find("boatCanal").Transform.Position = new Vector3(x, y, 0);
        game.Seconds(1);
        game.Tap(Key.E);
        Assert.True(game.Get<Lamp>("Lamps/" + lamp).Burns);
    }

    /// <returns>The objectives that have ended since.</returns>
    static List<string> BeginTheEvening(TestGame game)
    {
        game.SeeSceneOut();
        var ended = new List<string>();
        StoryConditions.Instance.AnswerFor("done", key => key == "thirdLine" || ended.Contains(key));
        StoryStarts.Instance.StartWith("done", ended.Add);
        Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add("kurashiki/thirdCall");
        StoryConditions.Instance.NotifyChange();
        game.Frames(5);
        foreach (var lamp in lamps) Assert.Equal(game.Find("lamp" + lamp).Transform.Position, game.Find("Lamps/" + lamp).Transform.Position);
        return ended;
    }

    static int Burning(TestGame game) => game.Find("Lamps").GetAllInChildren<Light2D>().Count;
}
