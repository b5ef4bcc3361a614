using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Input;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Features;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Interaction;
using Zentoria.World.TapToWalk;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

public class WorldPlayTests
{
    [Theory]
    [InlineData(Key.S, 0, -1)]
    [InlineData(Key.RightArrow, 1, 0)]
    [InlineData(Key.A, -1, 0)]
    [InlineData(Key.W, 0, 1)]
    public void ThePlayerWalksByKeys(Key key, float x, float y)
    {
        using var game = new TestGame("takamatsu");
        var start = PlaceOf(game);
        game.Hold(key, .3);
        AssertNear(start + new Vector2(x, y) * 1.5f, PlaceOf(game), .2f);
    }

    [Fact]
    public void ThePlayerWalksByStick()
    {
        using var game = new TestGame("takamatsu");
        var pad = game.Devices.Connect(new Gamepad());
        var start = PlaceOf(game);
        game.Devices.Push(pad.LeftStick, new Vector2(-1, 0));
        game.Seconds(.5);
        AssertNear(start + new Vector2(-2.5f, 0), PlaceOf(game), .2f);
    }

    /// <summary>Whoever holds a second key presses against its bushes all the way.</summary>
    [Theory]
    [InlineData(Key.D, null)]
    [InlineData(Key.D, Key.W)]
    [InlineData(Key.D, Key.S)]
    [InlineData(Key.A, null)]
    [InlineData(Key.A, Key.W)]
    [InlineData(Key.A, Key.S)]
    public void KeysLeadEvenlyThroughTheSlopingCorridor(Key ahead, Key? aside)
    {
        using var game = new TestGame("kibitsu");
        game.SeeSceneOut();
        game.IsDrawn = false;
        var (from, to) = ahead == Key.D ? (25, 70) : (70, 25);
        game.Find("Player").Transform.Position = new Vector3(from, -8.4f - from / 4f, 0);
        game.Devices.Press(ahead);
        if (aside is { } second) game.Devices.Press(second);
        game.Seconds(.2);
        for (var left = Math.Abs(to - PlaceOf(game).X); left > .2f;)
        {
            var before = left;
            game.Frames(1);
            left = Math.Abs(to - PlaceOf(game).X);
            Assert.True(before - left > .025f, $"One hardly gets on at {PlaceOf(game)}.");
        }
        Assert.InRange(game.Sounds.Entries.Count(static x => x.Clip.Address == "effects/bump"), 0, 1);
    }

    [Fact]
    public void WhoeverWalksIntoAWallAgainHearsItAgain()
    {
        using var game = new TestGame("kibitsu");
        game.SeeSceneOut();
        for (var bumps = 1; bumps <= 2; bumps++)
        {
            game.Find("Player").Transform.Position = new Vector3(45, -19.65f, 0);
            game.Seconds(.5);
            game.Hold(Key.W, 1);
            Assert.Equal(bumps, game.Sounds.Entries.Count(static x => x.Clip.Address == "effects/bump"));
        }
    }

    /// <summary>They are a hole in the floor: whoever comes from above or below goes down like whoever comes from the side.</summary>
    [Theory]
    [InlineData("castleKeep", "fromHearth", Key.S, 2.5f)]
    [InlineData("castleKeep", "fromHearth", Key.W, -2.4f)]
    [InlineData("misasaInn", "upstairs", Key.S, 2.5f)]
    public void StairsInTheFloorLeadDownFromEverySide(string map, string beside, Key key, float above)
    {
        using var game = new TestGame(map);
        game.SeeSceneOut();
        game.Find("Player").Transform.Position = game.Find(beside).Transform.Position + new Vector3(2.4f, above, 0);
        game.Seconds(.5);
        var upstairs = game.Get<TileMap>("Map").Room.Name;
        game.Hold(key, 1.5);
        game.Seconds(1);
        Assert.NotEqual(upstairs, game.Get<TileMap>("Map").Room.Name);
    }

    /// <summary>The guesthouse stands between the start and the hens.</summary>
    [Fact]
    public void AClickLeadsRoundTheHouseAndAKeyEndsTheWalk()
    {
        using var game = new TestGame("takamatsu");
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var target = PlaceOf(game) + new Vector2(10, -2);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(target));
        game.Until(() => PlaceOf(game).DistanceTo(target) < .5f);

        game.Devices.Click(WorldCamera.Current!.WorldToScreen(target - new Vector2(8, 0)));
        game.Seconds(.2);
        game.Hold(Key.S, .1);
        Assert.False(game.Get<ClickToMoveController>("Player").IsMoving);
    }

    [Fact]
    public void TheSecondHalfOfADoubleClickOnAButtonLeadsNowhere()
    {
        using var game = new TestGame("takamatsu");
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var start = PlaceOf(game);
        game.Tap(Key.Tab);
        game.Seconds(1);
        var rect = (RectTransform)game.Find("Continue").Transform;
        var button = rect.ToScreen(rect.Rect.Center);
        game.Devices.Click(button);
        game.Seconds(.3);
        game.Devices.Click(button);
        game.Seconds(1.5);
        AssertNear(start, PlaceOf(game), .1f);
        game.Devices.Click(button);
        game.Seconds(1);
        Assert.True(PlaceOf(game).DistanceTo(start) > 1);
    }

    /// <summary>Whoever has read slowly clicks on by habit. The next click means the world, and so does one elsewhere.</summary>
    [Theory]
    [InlineData(.6, 0, false)]
    [InlineData(1.2, 0, false)]
    [InlineData(.6, 60, true)]
    [InlineData(2, 0, true)]
    public void OneClickTooManyBehindATalkLeadsNowhere(double pause, float aside, bool isMeant)
    {
        using var game = new TestGame("takamatsu");
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        DialogueManager.Instance!.DisplayTextInfo(GameText.FromText("My bag is empty."));
        game.Seconds(3);
        var (start, place) = (PlaceOf(game), WorldCamera.Current!.WorldToScreen(PlaceOf(game) + new Vector2(4, 0)));
        game.Devices.Click(place);
        game.Seconds(pause);
        Assert.False(DialogueManager.Instance!.IsDialogueRunning);
        game.Devices.Click(place + new Vector2(aside, 0));
        game.Seconds(.5);
        Assert.Equal(isMeant, PlaceOf(game).DistanceTo(start) > .1f);
        game.Devices.Click(place);
        game.Seconds(1);
        Assert.True(PlaceOf(game).DistanceTo(start) > 1);
    }

    /// <summary>The key that skips a scene also opens the menu.</summary>
    [Fact]
    public void SkippingASceneWithTwoPressesOpensNoMenu()
    {
        using var game = new TestGame("plane");
        TutorialOptions.Instance.Enable.Value = false;
        game.Until(() => game.FindOrNone("Scenes/Skip") is not null);
        game.Seconds(1);
        game.Tap(Key.Tab);
        game.Seconds(.15);
        game.Tap(Key.Tab);
        game.Seconds(1);
        Assert.DoesNotContain(Asset<UIScreen>("screens/menu"), Asset<UIScreenStack>("screens/stack").Stack);
        game.Seconds(3);
        game.Tap(Key.Tab);
        game.Seconds(.5);
        Assert.Contains(Asset<UIScreen>("screens/menu"), Asset<UIScreenStack>("screens/stack").Stack);
    }

    /// <summary>"Press a key to walk": whoever does so walks, and is told no more of it.</summary>
    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void ExplanationsTakeWhatTheyAskFor(Way way)
    {
        using var game = new TestGame("takamatsu");
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var hands = new Hands(game, way);
        var explained = TutorialManager.Instance!.CurrentTutorial;
        var start = PlaceOf(game);

        TutorialManager.Instance.StartTutorial(Asset<TutorialData>("tutorials/move"));
        game.Seconds(1);
        if (way == Way.Mouse) game.Click(WorldCamera.Current!.WorldToScreen(start - new Vector2(2, 0)));
        else hands.Walk(-Vector2.UnitX);
        game.Seconds(.3);
        Assert.NotNull(explained.Value);
        game.Seconds(.4);
        hands.Walk(Vector2.Zero);
        game.Seconds(.5);
        Assert.True(PlaceOf(game).DistanceTo(start) > 1);
        Assert.Null(explained.Value);

        TutorialManager.Instance.StartTutorial(Asset<TutorialData>("tutorials/talk"));
        var somebody = game.App.Scenes.FindComponents<IInteractable>().First(static x => x.Priority > 0);
        game.Find("Player").Transform.Position = somebody.Transform.Position - Vector3.UnitY;
        game.Seconds(1);
        hands.Interact(somebody.Transform.Object);
        game.Seconds(.5);
        Assert.False(Asset<UIScreenStack>("screens/stack").IsEmpty);
        Assert.Null(explained.Value);
    }

    /// <summary>Nothing opens beneath what is still to be read, but for what it speaks of.</summary>
    [Theory]
    [InlineData("wardrobe", "")]
    [InlineData("menu", "menu")]
    [InlineData("dictionary", "menu")]
    [InlineData("map", "map")]
    public void ShortcutsRestWhileSomethingIsExplained(string tutorial, string asked)
    {
        using var game = new TestGame("takamatsu");
        foreach (var feature in Asset<FeatureDataList>("features/all").Value)
            Asset<FeaturesSavedDataHolder>("saves/features").UnlockFeature(feature, save: false);
        game.SeeSceneOut();
        var pad = game.Devices.Connect(new XboxGamepad());
        var (stack, manager) = (Asset<UIScreenStack>("screens/stack"), TutorialManager.Instance!);
        foreach (var (screen, key, button) in new (string, Key, ButtonControl)[]
            { ("bag", Key.B, pad.ButtonWest), ("dictionary", Key.Q, pad.ButtonNorth), ("map", Key.M, pad.LeftTrigger), ("menu", Key.Tab, pad.Start) })
            foreach (var press in new Action[] { () => game.Devices.Tap(key), () => game.Devices.Tap(button) })
            {
                manager.StartTutorial(Asset<TutorialData>("tutorials/" + tutorial));
                game.Seconds(1);
                var step = manager.CurrentTutorialStep.Value;
                press();
                game.Seconds(1);
                Assert.Equal((screen, screen == asked, screen == asked), (screen, !stack.IsEmpty, step != manager.CurrentTutorialStep.Value));
                stack.CloseAll();
                game.Seconds(.5);
            }
    }

    /// <summary>One sits inside what would otherwise be in the way.</summary>
    [Fact]
    public void TheWayFromASeatLeadsOutOfIt()
    {
        using var game = new TestGame("plane");
        var target = new Vector2(15.5f, -8.5f);
        var (layers, player) = (LayerMask.Of(0, 2), game.Get<Collider>("Player"));
        var way = new WayFinder(player, layers, "", 0).FindRound(new Vector2(7.75f, -5.31f), target, new AStarLocalPathfinder(.5f, 1, layers, player));
        AssertNear(target, way!.Last(), .5f);
    }

    /// <summary>Wherever it lies between the cells that are searched.</summary>
    [Fact]
    public void AWayRoundTheMatsLeadsToEveryPoint()
    {
        using var game = new TestGame("roadKurashiki2");
        var finder = new AStarLocalPathfinder(.5f, 4, LayerMask.Of(0), game.Get<Collider>("Player"));
        foreach (var x in new[] { 0, .1f, .2f, .3f, .4f })
            foreach (var y in new[] { 0, .1f, .2f, .3f, .4f })
            {
                var target = new Vector2(35.6f + x, -14.6f - y);
                AssertNear(target, finder.GetPath(new Vector2(46.9f, -20.9f), target)!.Last(), .36f);
            }
    }

    [Fact]
    public void AClickMeansWhatOneSeesInAWindowThatWasResizedUnseen()
    {
        using var game = new TestGame("takamatsu");
        game.Resize(1600, 900);
        AssertNear(new Vector2(800, 450), WorldCamera.Current!.WorldToScreen(WorldCamera.Current.Transform.Position.ToVector2()), 1);
    }

    [Fact]
    public void WallsStopThePlayerAndThePictureStaysInTheMap()
    {
        using var game = new TestGame("takamatsu");
        var room = game.Get<TileMap>("Map").Room;
        foreach (var key in (Key[])[Key.W, Key.D, Key.S, Key.A, Key.S, Key.D])
        {
            game.Devices.Press(key);
            for (var i = 0; i < 60; i++)
            {
                game.Seconds(.2);
                AssertInside(room, WorldCamera.Current!);
                Assert.True(room.Bounds.Contains(PlaceOf(game)));
            }
            game.Devices.Release(key);
        }
    }

    [Fact]
    public void EveryMapIsAScene()
    {
        using var game = new TestGame("takamatsu");
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            game.Frames(1);
            Assert.True(WorldCamera.Current!.Sees(PlaceOf(game)), $"{map}: the player is not in the picture.");
        }
    }

    static Vector2 PlaceOf(TestGame game) => game.Find("Player").Transform.Position.ToVector2();

    static void AssertNear(Vector2 expected, Vector2 actual, float tolerance) =>
        Assert.True(expected.DistanceTo(actual) < tolerance, $"{actual} is too far from {expected}.");

    static void AssertInside(MapRoom room, WorldCamera camera)
    {
        const float pixel = .03f;
        var (seen, all) = (camera.Bounds, room.Bounds.Grown(pixel));
        Assert.True(all.Contains(seen.Min) && all.Contains(seen.Max), $"The camera shows {seen} of {room.Bounds}.");
    }
}
