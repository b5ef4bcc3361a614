using System.Numerics;
using Xunit;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.SceneLoading;
using Zentoria.Save.Manager;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Contacts;
using Zentoria.World.Directions;

namespace Zentoria.Tests.World;

public class WayTests
{
    [Fact]
    public void DoorsAndStairsAreWalkedThrough()
    {
        using var game = new TestGame("takamatsu");
        Put(game, new Vector2(58.6f, -23.4f));
        game.Devices.Press(Key.W);
        game.Until(() => game.App.Scenes.Active.Path == "takamatsuGuesthouse", 20);
        game.Devices.Release(Key.W);
        game.Until(() => game.FindOrNone("Player") is not null && !SceneLoader.Instance!.IsBusy);
        AssertAt(game, "fromTakamatsu");
        game.SeeSceneOut();

        Put(game, new Vector2(24.9f, -6.2f));
        game.Devices.Press(Key.W);
        game.Until(() => game.Get<TileMap>("Map").Room.Name == "upstairs", 20);
        game.Devices.Release(Key.W);
        AssertAt(game, "stairsTop");
    }

    [Fact]
    public void ATalkLeadsToAnotherPlace()
    {
        using var game = new TestGame("takamatsu");
        StoryStarts.Instance.Start(["go", "thanksLane"]);
        game.Until(() => game.App.Scenes.Active.Path == "thanksLane", 20);
        game.Until(() => game.FindOrNone("Player") is not null && !SceneLoader.Instance!.IsBusy);
        AssertAt(game, "fromTakamatsu");
    }

    [Fact]
    public void OneIsWhereOneWasLastTime()
    {
        using var game = new TestGame("empty");
        SaveManager.Instance!.StartNewGame();
        game.App.Scenes.LoadNow("takamatsu", SceneLoadMode.Single);
        game.Frames(2);
        game.Hold(Key.A, 1.5);
        var place = game.Find("Player").Transform.Position;
        game.App.Scenes.LoadNow("empty", SceneLoadMode.Single);
        game.App.Scenes.LoadNow("takamatsu", SceneLoadMode.Single);
        game.Frames(2);
        Assert.Equal(place, game.Find("Player").Transform.Position);
    }

    /// <summary>The street runs along the doors.</summary>
    [Fact]
    public void WhoPassesADoorStaysOutside()
    {
        using var game = new TestGame("takamatsu");
        Put(game, new Vector2(56.5f, -22.35f));
        game.Hold(Key.D, 1);
        Assert.True(game.Find("Player").Transform.Position.X > 60);
        Assert.False(SceneLoader.Instance!.IsBusy);
    }

    [Fact]
    public void WhoWalksAlongATrainStaysOnThePlatform()
    {
        using var game = new TestGame("marugame");
        Journey.Do(Journey.StepsUntil("seaTrain"));
        game.SeeSceneOut();
        var doors = game.App.Scenes.FindComponents<TriggerOnWalkerWithTagEnter2D>()
            .Where(static x => x.Object.Name is "To takamatsu/fromMarugame" or "To trainOkayama/fromMarugame")
            .Select(static x => x.Transform.Position.ToVector2()).OrderBy(static x => x.X).ToArray();
        Put(game, doors[0] - new Vector2(2, 1));
        game.Hold(Key.W, .5);
        game.Hold(Key.D, 2);
        Assert.True(game.Find("Player").Transform.Position.X > doors[0].X + 2);
        Assert.False(SceneLoader.Instance!.IsBusy);
    }

    [Fact]
    public void EveryWayEndsSomewhere()
    {
        using var game = new TestGame("takamatsu");
        var maps = WorldSystem.Instance.Maps;
        Assert.Empty(maps.Names.SelectMany(map => maps.Load(map).Rooms).SelectMany(x => x.Areas)
            .Where(x => x.Kind == MapAreaKind.Exit && maps.Load(x.Scene!).Rooms.All(room => room.Spot(x.Spot!) is null))
            .Select(x => $"{x.Scene}/{x.Spot}"));
    }

    static void Put(TestGame game, Vector2 place)
    {
        game.Find("Player").Transform.Position = new Vector3(place, 0);
        game.Frames(2);
    }

    static void AssertAt(TestGame game, string spot)
    {
        var expected = game.Get<TileMap>("Map").Room.Spot(spot)!;
        Assert.True(game.Find("Player").Transform.Position.ToVector2().DistanceTo(expected.At) < 1, $"{game.Find("Player").Transform.Position} is not {spot}.");
    }
}
