using System.Numerics;
using R3;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Input;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Maps;
using Zentoria.Game.Player;
using Zentoria.Game.Words;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Bubbles;
using Zentoria.World.Contacts;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Maps;
using Zentoria.World.Plays;
using Zentoria.World.TapToWalk;
using Zentoria.World.Things;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

/// <summary>What only players with a mouse meet.</summary>
public sealed class ClickTests
{
    /// <summary>On a stage, behind a canal, before somebody, beside a boat: at the beginning of the story, in its middle and after its end.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("roadKibitsu", true)]
    [InlineData("end")]
    public void AClickOnWhatOneSeesLeadsThere(string next, bool isDoubled = false)
    {
        using var game = new TestGame("takamatsu");
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var quests = Asset<QuestSaveDataHolder>("saves/quests");
        foreach (var quest in Asset<QuestArrayDataHolder>("quests/all").Value.Where(static x => !x.IsOptional).TakeWhile(x => next != "" && x.Key != next))
            quests.CompleteQuest(quest, save: false);
        var missed = new List<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            missed.AddRange(new Clicks(game, seed: next.Length, isDoubled).FindMissed().Select(x => $"{map}: {x}"));
        }
        Assert.True(missed.Count == 0, string.Join("\n", missed));
    }

    /// <summary>On their legs, or on a cat that lies there: what is told of their helmet, or hides beneath them, can wait.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("castle")]
    [InlineData("end")]
    public void AClickOnSomebodysFeetMeansThem(string next)
    {
        using var game = new TestGame("takamatsu");
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        Journey.Do(Journey.MainQuests.TakeWhile(x => next != "" && x != next));
        var passedOver = new List<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            passedOver.AddRange(new Clicks(game, seed: 0, isDoubled: false).FindPassedOver().Select(x => $"{map}: {x}"));
        }
        Assert.True(passedOver.Count == 0, string.Join("\n", passedOver));
    }

    /// <summary>On its roof, its sign or its window, and near its corners.</summary>
    [Fact]
    public void AClickOnAHouseLeadsToItsFront()
    {
        using var game = new TestGame("takamatsu");
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var behind = new List<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            behind.AddRange(new Clicks(game, seed: 0, isDoubled: false).FindBehindHouses().Select(x => $"{map}: {x}"));
        }
        Assert.True(behind.Count == 0, string.Join("\n", behind));
    }

    /// <summary>Though a house is as wide as its roof, and as high as its ridge.</summary>
    [Fact]
    public void AClickOnTheGroundBesideAGableLeadsThere()
    {
        using var game = new TestGame("takamatsu");
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var (clicked, drawn) = (0, new List<string>());
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            foreach (var (click, end) in new Clicks(game, seed: 0, isDoubled: false).BesideGables())
            {
                clicked++;
                if (end.DistanceTo(click) > 1) drawn.Add($"{map}: {click} leads to {end}");
            }
        }
        Assert.True(clicked > 15);
        Assert.True(drawn.Count == 0, string.Join("\n", drawn));
    }

    /// <summary>Beside the roofs of a castle and of the guesthouse, whose pictures are as wide.</summary>
    [Theory]
    [InlineData(37.4f, -11, "ferryName")]
    [InlineData(56.8f, -14, null)]
    public void AClickBesideARoofMeansWhatOneSeesThere(float x, float y, string? thing)
    {
        using var game = new TestGame("takamatsu");
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var (player, click) = (game.Find("Player").Transform, new Vector2(x, y));
        player.Position = new Vector3(48, -17, 0);
        game.Seconds(1);
        string? met = null;
        game.Get<Interactor>("Player").OnInteractionStarted.Subscribe(x => met = x.Transform.Object.Name);
        game.Click(WorldCamera.Current!.WorldToScreen(click));
        game.Seconds(5);
        Assert.Equal(thing, met);
        Assert.True(thing is not null || player.Position.ToVector2().DistanceTo(click) < 2, $"One gets to {player.Position}.");
    }

    /// <summary>On the roof of a house or the top of a shelf. A tree's crown hides ground, and whoever clicks that goes there.</summary>
    [Fact]
    public void AClickAnywhereOnADrawingMeansIt()
    {
        using var game = new TestGame("takamatsu");
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var unanswered = new List<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            unanswered.AddRange(new Clicks(game, seed: 0, isDoubled: false).FindUnanswered().Select(x => $"{map}: {x}"));
        }
        Assert.True(unanswered.Count == 0, string.Join("\n", unanswered));
    }

    /// <summary>From wherever one comes, and at every step of the story at which somebody new stands there.</summary>
    [Fact]
    public void WhoeverServesIsMetFromTheCustomersSide()
    {
        using var game = new TestGame("takamatsu");
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var (seen, served, behind) = (new HashSet<(string, Vector2)>(), 0, new List<string>());
        foreach (var step in Journey.MainQuests.SelectMany(Journey.StepsOf).Prepend(null))
        {
            if (step is not null) Journey.Do(step);
            foreach (var map in WorldSystem.Instance.Maps.Names)
            {
                var servers = FindServers(map).Where(x => seen.Add((map, x))).ToArray();
                if (servers.Length == 0) continue;
                served += servers.Length;
                game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
                behind.AddRange(new Clicks(game, seed: 0, isDoubled: false).FindMetFromBehind(servers).Select(x => $"{map}: {x}"));
            }
        }
        Assert.True(served > 20);
        Assert.True(behind.Count == 0, string.Join("\n", behind));
    }

    /// <summary>Whoever looks down over a counter, with room for customers before it.</summary>
    static IEnumerable<Vector2> FindServers(string map)
    {
        var (scene, place) = (WorldSystem.Instance.Maps.Load(map), Asset<TalkBook>("talks").PlaceOfScene(map));
        foreach (var room in scene.Rooms)
        {
            var people = room.Things.Where(static x => x is { IsPasserBy: true, Facing: MapFacing.Down, Posture: MapPosture.Stands, Motion: null })
                .Where(static x => StoryConditions.Instance.IsNow(x.Limits)).SelectMany(static x => x.Places).Select(static x => x.At)
                .Concat(room.Spots.Where(static x => x is { Facing: MapFacing.Down, Posture: MapPosture.Stands, Hidden: false }).Where(
                    x => StoryConditions.Instance.IsNow(x.Limits) && place?.Blocks.Any(block => block is { Kind: "person", Options: ["at", var at] }
                        && MapPeople.IsFor(block.Key, at, x, scene)
                        && block.When.All(static x => x.Talk != "" || StoryConditions.Instance.AreTrue(x.All))) == true).Select(static x => x.At)).ToArray();
            if (people.Length == 0) continue;
            var floor = new MapFloor(room, StoryConditions.Instance.IsNow);
            foreach (var at in people)
                if (!floor.IsFree(at - new Vector2(0, .9f)) && floor.IsFree(at - new Vector2(0, 2)) && !floor.IsFree(at - new Vector2(0, .9f), at - new Vector2(0, 2)))
                    yield return at;
        }
    }

    [Fact]
    public void NobodyReadsABoardFromBehind()
    {
        using var game = new TestGame("takamatsu");
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var read = new List<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            read.AddRange(new Clicks(game, seed: 0, isDoubled: false).FindReadFromBehind().Select(x => $"{map}: {x}"));
        }
        Assert.True(read.Count == 0, string.Join("\n", read));
    }

    /// <summary>The nearest bridge is out of sight.</summary>
    [Fact]
    public void AClickOnTheOtherBankLeadsOverABridge()
    {
        using var game = new TestGame("kurashiki");
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var player = game.Find("Player");
        player.Transform.Position = new Vector3(42, -18, 0);
        game.Seconds(1);
        var bank = new Vector2(43, -12.4f);
        game.Click(WorldCamera.Current!.WorldToScreen(bank));
        game.Until(() => player.Transform.Position.ToVector2().DistanceTo(bank) < .6f, 60);
    }

    /// <summary>The sparkle of a tin lies within what one looks at to find it.</summary>
    [Fact]
    public void AClickOnASparkleMeansWhatHidesThere()
    {
        using var game = new TestGame("takamatsu");
        Journey.Do(Journey.MainQuests);
        var missed = new List<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            var sparkles = WorldSystem.Instance.Maps.Load(map).Rooms.SelectMany(static x => x.Things).SelectMany(static x => x.Places)
                .Where(static x => x.File == "props/glint").ToArray();
            if (sparkles.Length == 0) continue;
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            game.Frames(2);
            var touches = game.App.Scenes.FindComponents<ObjectWithDialogueInteractable>().SelectMany(static x => x.Object.GetAllInChildren<BoxCollider>())
                .Where(static x => x.Object.Layer == 3).ToArray();
            missed.AddRange(sparkles.Where(x => !touches.Any(y => y.Bounds.Contains(x.At + new Vector2(0, .3f)))).Select(x => $"{map}: {x.At}"));
        }
        Assert.True(missed.Count == 0, string.Join("\n", missed));
    }

    [Fact]
    public void AClickInTheMomentInWhichASceneBeginsDoesNotStopIt()
    {
        using var game = new TestGame("kourakuen");
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        game.Seconds(1.2);
        StoryStarts.Instance.Start(["scene", "edgeOfThePhoto"]);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(game.Find("Player").Transform.Position.ToVector2() + new Vector2(-4, 1)));
        // After a few steps somebody speaks.
        game.Until(static () => !Asset<UIScreenStack>("screens/stack").IsEmpty, 20);
    }

    /// <summary>Beside the bus, and on the grass below it.</summary>
    [Theory]
    [InlineData(28, 55, 16, 57)]
    [InlineData(28, 55, 27, 59.6f)]
    [InlineData(28, 61, 27, 59.6f)]
    public void AClickLeadsPastAWayOutThatIsNotMeant(float fromX, float fromY, float x, float y)
    {
        using var game = new TestGame("dunes");
        game.SeeSceneOut();
        StoryConditions.Instance.AnswerFor("open", static _ => true);
        StoryConditions.Instance.NotifyChange();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var player = game.Find("Player");
        player.Transform.Position = new Vector3(fromX, -fromY, 0);
        game.Frames(5);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(new Vector2(x, -y)));
        game.Until(() => player.Transform.Position.ToVector2().DistanceTo(new(x, -y)) < 1, 10);
        game.Seconds(1);
        Assert.False(SceneLoader.Instance!.IsBusy);
    }

    /// <summary>On their lowest step, in their middle and high up.</summary>
    [Theory]
    [InlineData("takamatsuGuesthouse", "upstairs", 27.6f, 4.6f)]
    [InlineData("castleKeep", "upper", 21, 13.6f)]
    [InlineData("castleKeep", "upper", 22.6f, 13)]
    [InlineData("castleKeep", "upper", 24, 11.4f)]
    [InlineData("misasaInn", "beds", 34.4f, 13.4f)]
    [InlineData("misasaInn", "beds", 34.4f, 13.4f, 0, -3)]
    public void AClickOnStairsLeadsUp(string map, string room, float x, float y, float aside = -5, float below = 1)
    {
        using var game = new TestGame(map);
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        game.Find("Player").Transform.Position = new Vector3(x + aside, -y - below, 0);
        game.Frames(5);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(new Vector2(x, -y)));
        game.Until(() => game.Get<TileMap>("Map").Room.Name == room, 10);
    }

    /// <summary>All of them say where the train stops next.</summary>
    [Theory]
    [InlineData(21.5f)]
    [InlineData(46.5f)]
    [InlineData(74.5f)]
    public void EveryDoorOfTheTrainLeadsOut(float door)
    {
        using var game = new TestGame("trainOkayama");
        game.SeeSceneOut();
        StoryConditions.Instance.AnswerFor("open", static _ => true);
        StoryConditions.Instance.NotifyChange();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        game.Find("Player").Transform.Position = new Vector3(door + 2.5f, -7.6f, 0);
        game.Seconds(1);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(new Vector2(door, -2.7f)));
        game.Until(() => game.App.Scenes.Active.Path == "okayama", 10);
    }

    /// <summary>One clicks the train, not the line on the platform; whoever stands on the platform already means it, too.</summary>
    [Theory]
    [InlineData("kibitsu", "bizen", 96)]
    [InlineData("bizen", "kibitsu", 7)]
    [InlineData("hinase", "castle", 13)]
    [InlineData("castle", "hinase", 15)]
    [InlineData("dunes", "tottori", 27)]
    public void AClickOnATrainBoardsIt(string map, string next, float train)
    {
        foreach (var (aside, below) in new[] { (-2f, 0f), (0f, .6f), (1.2f, 1.2f), (2f, 1.9f) })
        {
            using var game = new TestGame(map);
            game.SeeSceneOut();
            StoryConditions.Instance.AnswerFor("open", static _ => true);
            StoryConditions.Instance.NotifyChange();
            WalkOptions.Instance.ClickToMoveEnabled.Value = true;
            var edge = game.Find("Map").Children.First(x => x.Name.StartsWith($"To {next}/", StringComparison.Ordinal)).Get<BoxCollider>()!.Bounds;
            game.Find("Player").Transform.Position = new Vector3(train - 4, edge.Max.Y + .5f, 0);
            game.Seconds(1);
            game.Click(WorldCamera.Current!.WorldToScreen(new Vector2(train + aside, edge.Min.Y - below)));
            game.Until(() => game.App.Scenes.Active.Path == next, 15);
        }
    }

    [Theory]
    [InlineData("tottori", "dunes", 52 - 1.5f, 32)]
    [InlineData("tottori", "dunes", 52, 32)]
    [InlineData("tottori", "dunes", 52 + 1.6f, 32)]
    [InlineData("dunes", "tottori", 27, 58)]
    [InlineData("dunes", "tottori", 28, 57.4f)]
    public void AClickOnTheBusBoardsIt(string map, string next, float x, float y)
    {
        using var game = new TestGame(map);
        game.SeeSceneOut();
        StoryConditions.Instance.AnswerFor("open", static _ => true);
        StoryConditions.Instance.NotifyChange();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        game.Find("Player").Transform.Position = new Vector3(x - 4, -y - 3, 0);
        game.Seconds(1);
        game.Click(WorldCamera.Current!.WorldToScreen(new Vector2(x, -y)));
        game.Until(() => game.App.Scenes.Active.Path == next, 15);
    }

    /// <summary>Clicks reach a little further than one's arm.</summary>
    [Theory]
    [InlineData("ritsurin", "stampTable")]
    [InlineData("tottoriCafe", "kaoru")]
    public void WhatWasClickedIsMetAgainByKey(string map, string name)
    {
        using var game = new TestGame(map);
        game.SeeSceneOut();
        game.Seconds(1.5);
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var thing = game.App.Scenes.FindComponents<IInteractable>().First(x => x.Transform.Object.Name == name);
        var meetings = 0;
        game.Get<Interactor>("Player").OnInteractionStarted.Subscribe(x => meetings += ReferenceEquals(x, thing) ? 1 : 0);
        game.Click(WorldCamera.Current!.WorldToScreen(thing.Transform.Position.ToVector2() + new Vector2(0, .6f)));
        game.Until(() => meetings == 1);
        game.Seconds(1);
        Asset<UIScreenStack>("screens/stack").CloseAll();
        game.Seconds(1.5);
        game.Tap(Key.E);
        Assert.Equal(2, meetings);
    }

    /// <summary>He is on the landing above; the wall and the post of the stairs leave one way out of the corner.</summary>
    [Fact]
    public void FromACornerOneGetsToWhoeverWasClicked()
    {
        using var game = new TestGame("konpira");
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var (corner, climber) = (new Vector2(32.6f, -87.2f), new Vector2(34.6f, -84.6f));
        var player = game.Find("Player").Transform;
        player.Position = new Vector3(corner, 0);
        game.Seconds(1);
        Assert.True(player.Position.ToVector2().DistanceTo(corner) < .05f);
        game.Click(WorldCamera.Current!.WorldToScreen(climber + new Vector2(0, 1)));
        game.Until(() => player.Position.ToVector2().DistanceTo(climber) < 1.5f);
    }

    [Theory]
    [InlineData("okayamaLibrary", "reader_asleep", "readingLamps")]
    [InlineData("trainOkayama", "fisherman_asleep", "fisherman")]
    [InlineData("trainOkayama", "child_asleep", "fisherman")]
    public void AClickOnTheFaceOfWhoeverSleepsTellsOfThem(string map, string sleeper, string told)
    {
        using var game = new TestGame(map);
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var place = game.Find(sleeper).Transform.Position;
        game.Find("Player").Transform.Position = place + new Vector3(-1, -3, 0);
        game.Seconds(1);
        string? met = null;
        game.Get<Interactor>("Player").OnInteractionStarted.Subscribe(x => met = x.Transform.Object.Name);
        game.Click(WorldCamera.Current!.WorldToScreen(place.ToVector2() + new Vector2(0, 1.5f)));
        game.Until(() => met is not null, 5);
        Assert.Equal(told, met);
    }

    /// <summary>One goes up to them, and they say something.</summary>
    [Fact]
    public void AClickOnAPasserByMakesThemSpeak()
    {
        using var game = new TestGame("takamatsu");
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonData>("lessons/p0g3"), save: false);
        var silent = new List<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            silent.AddRange(new Clicks(game, seed: 3, isDoubled: false).FindSilent().Select(x => $"{map}: {x}"));
        }
        Assert.True(silent.Count == 0, string.Join("\n", silent));
    }

    /// <summary>Where there is a place from which one sees who meets whom, they meet there.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(6)]
    public void WhoeverWalksToSomethingIsSeenThere(int seed)
    {
        using var game = new TestGame("takamatsu", 640, 360);
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var hidden = new List<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            hidden.AddRange(new Clicks(game, seed, isDoubled: false).FindHidden().Select(x => $"{map}: {x}"));
        }
        Assert.True(hidden.Count == 0, string.Join("\n", hidden));
    }

    /// <summary>The story goes on with the names on its back; the tin under the seat can wait.</summary>
    [Theory]
    [InlineData(-.6f)]
    [InlineData(0)]
    [InlineData(.6f)]
    public void TheBenchOnTheIslandIsReadFirst(float aside)
    {
        using var game = new TestGame("ritsurin");
        game.SeeSceneOut();
        StoryConditions.Instance.AnswerFor("from", static x => x == "showPhoto");
        StoryConditions.Instance.NotifyChange();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var bench = game.App.Scenes.FindComponents<IInteractable>()
            .First(static x => x.Transform.Object.Name == "benchWithLetters").Transform.Position.ToVector2();
        game.Find("Player").Transform.Position = new Vector3(bench + new Vector2(1, -2), 0);
        // The boatman shouts something after whoever goes ashore.
        game.Seconds(1.5);
        game.SeeSceneOut();
        game.Seconds(1.5);
        string? met = null;
        game.Get<Interactor>("Player").OnInteractionStarted.Subscribe(x => met ??= x.Transform.Object.Name);
        game.Click(WorldCamera.Current!.WorldToScreen(bench + new Vector2(aside, .4f)));
        game.Until(() => met is not null);
        Assert.Equal("benchWithLetters", met);
    }

    /// <summary>The book beside somebody's head hangs over other ground than they stand on, and before whoever has just left the seat behind it.</summary>
    [Theory]
    [InlineData("konpira", "souta")]
    [InlineData("plane", "razezu", Key.D)]
    public void AClickOnAMarkMeansWhomItHangsBeside(string map, string name, Key? step = null)
    {
        using var game = new TestGame(map);
        game.SeeSceneOut();
        game.Seconds(1.5);
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        if (step is { } key) game.Hold(key, 1);
        var met = "";
        game.Get<Interactor>("Player").OnInteractionStarted.Subscribe(x => met = x.Transform.Object.Name);
        var mark = game.Find(name).GetAllInChildren<SpriteRenderer>().First(static x => x.Object.Name == "Sign");
        game.Click(WorldCamera.Current!.WorldToScreen(mark.Transform.Position.ToVector2() + new Vector2(0, .4f)));
        game.Until(() => met != "", 10);
        Assert.Equal(name, met);
    }

    [Fact]
    public void AClickOnThePavementPassesTheDoor()
    {
        using var game = new TestGame("tottori");
        game.SeeSceneOut();
        StoryConditions.Instance.AnswerFor("open", static _ => true);
        StoryConditions.Instance.NotifyChange();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var door = game.Find("Map").Children.First(static x => x.Name.StartsWith("To tottoriStore", StringComparison.Ordinal)).Get<BoxCollider>()!.Bounds;
        var pavement = new Vector2(door.Center.X, door.Min.Y - .8f);
        var player = game.Find("Player");
        player.Transform.Position = new Vector3(pavement - new Vector2(9, 0), 0);
        game.Seconds(1);
        game.Click(WorldCamera.Current!.WorldToScreen(pavement));
        game.Seconds(4);
        Assert.True(game.App.Scenes.Active.Path == "tottori" && player.Transform.Position.ToVector2().DistanceTo(pavement) < .5f);
    }

    /// <summary>Whoever has just come out of a house looks about first.</summary>
    [Fact]
    public void OnlyAClickOnTheDoorLeadsBackIn()
    {
        using var game = new TestGame("takamatsu");
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var door = game.Find("Map").Children.First(
            static x => x.Name.StartsWith("To takamatsuGuesthouse", StringComparison.Ordinal)).Transform.Position.ToVector2();
        var player = game.Find("Player");
        player.Transform.Position = new Vector3(door - new Vector2(0, 1), 0);
        game.Seconds(.5);
        foreach (var aside in new[] { -.8f, .8f })
        {
            var place = player.Transform.Position.ToVector2() + new Vector2(aside, 0);
            game.Click(WorldCamera.Current!.WorldToScreen(place));
            game.Seconds(1);
            Assert.True(game.IsShown && player.Transform.Position.ToVector2().DistanceTo(place) < .3f);
        }
        // Above one's own head.
        game.Click(WorldCamera.Current!.WorldToScreen(door + new Vector2(0, 1.5f)));
        game.Until(() => game.App.Scenes.Active.Path == "takamatsuGuesthouse", 20);
    }

    /// <summary>A tree on the way must not stop anybody; whoever stands before a thing means it.</summary>
    [Fact]
    public void WhatOnlyHasANameIsNamedByTheSecondClick()
    {
        const string luggage = "K00029";
        using var game = new TestGame("castleKeep");
        Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(luggage, save: false);
        game.SeeSceneOut();
        game.Seconds(1.5);
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var named = new List<string>();
        game.Get<Interactor>("Player").OnInteractionStarted.Subscribe(x => named.Add(x.Transform.Object.Name));
        var suitcase = game.Find(luggage).Transform.Position.ToVector2();
        game.Find("Player").Transform.Position = new Vector3(suitcase + new Vector2(3, -1), 0);
        game.Seconds(1);
        Click();
        Assert.Empty(named);
        Click();
        Assert.Equal([luggage], named);

        void Click()
        {
            game.Click(WorldCamera.Current!.WorldToScreen(suitcase + new Vector2(0, .5f)));
            game.Seconds(2);
        }
    }

    /// <summary>Tins, milestones, stamps, locks and whatever else lies about that leads the story or a collection on.</summary>
    [Fact]
    public void WhatLeadsOnIsMetFromAllSides()
    {
        using var game = new TestGame("takamatsu");
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        Journey.Do(Journey.MainQuests);
        Journey.HearScenesOnTheWay(LongRoad.Detours);
        var (reached, missed) = (new HashSet<string>(), new List<string>());
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            var place = Asset<TalkBook>("talks").PlaceOfScene(map)!;
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            missed.AddRange(new Clicks(game, seed: 1, isDoubled: false).FindMissedFromSomeSide(LeadsOn, reached).Select(x => $"{map}: {x}"));

            bool LeadsOn(IInteractable thing) => place.Blocks.FirstOrDefault(x => x.Kind is "look" or "sign" && x.Key == thing.Transform.Object.Name) is { } look
                && look.When.Select(x => place.Block("talk", x.Talk)).OfType<TalkBlock>().Append(look).Any(x => place.EndsBehind(x).Length > 0);
        }
        Assert.True(missed.Count == 0, string.Join("\n", missed));
        Assert.Superset(
            new HashSet<string>
            {
                "looseStone", "underTheBench", "behindTheLantern", "drainpipe", "hutBeam", "wallGlint", "teaBench", "potWall", "shoeShelf", "lifebeltBox",
                "underTheCat", "hollowBeech", "lastPost", "stoneFirst", "stoneSecond", "stoneThird",
            }, reached);
    }

    /// <summary>Clicks on everything in a map from somewhere from where it is seen. Nothing of it begins.</summary>
    sealed class Clicks
    {
        const float step = .5f;
        const float width = .22f;
        const float tellingReach = 2.4f;
        const float reach = 1.9f;
        const float armsLength = 1;
        const float clear = .75f;
        const int patience = 2400;
        const int framesAtRest = 30;
        const int framesOfARound = 700;

        static readonly Vector2 sight = new(13, 7);
        static readonly Vector2[] corners = [new(-.25f, -.25f), new(.25f, -.25f), new(-.25f, .25f), new(.25f, .25f)];

        /// <summary>Where one clicks on a picture, in halves of its size: another place where somebody stands before its middle.</summary>
        static readonly Vector2[] clicks = [Vector2.Zero, new(0, .7f), new(-.7f, 0), new(.7f, 0), new(0, -.7f), new(-.8f, .8f), new(.8f, .8f)];

        /// <summary>Where one clicks on a house, in parts of its width and height.</summary>
        static readonly Vector2[] onHouse = [new(.5f, 1.1f), new(.1f, .9f), new(.9f, .5f), new(.5f, .5f), new(.05f, .2f), new(.95f, .1f)];

        /// <summary>Where one clicks on any drawing, in parts of its width, from its middle, and of its height.</summary>
        static readonly Vector2[] onDrawing = [new(-.35f, .35f), new(.35f, .35f), new(0, .5f), new(.2f, .55f), new(0, .7f), new(0, .9f)];

        readonly TestGame game;
        readonly bool isDoubled;
        readonly Random dice;
        readonly List<Collider> found = [];
        readonly SceneObject player;
        readonly ClickToMoveController walker;
        readonly Vector2[] floor;
        string? met;
        Vector2 pressed;

        public Clicks(TestGame game, int seed, bool isDoubled)
        {
            (this.game, this.isDoubled) = (game, isDoubled);
            dice = new Random(seed);
            player = game.App.Scenes.FindByTag("Player")!;
            walker = player.Get<ClickToMoveController>()!;
            game.Get<MapPlays>("Map").Enabled = false;
            player.Get<Interactor>()!.OnInteractionStarted.Subscribe(x => met ??= x.Transform.Object.Name);
            foreach (var way in game.Find("Map").Children.Where(static x => x.Get<ITeleporter>() is not null)) Shut(way);
            game.Frames(2);
            // The arrow to the task may just point to what is clicked, and then means the ground there.
            game.App.Scenes.FindComponent<TaskGuide>()!.Enabled = false;
            foreach (var mark in game.App.Scenes.FindComponents<GroundMark>()) mark.Object.Active = false;
            floor = [.. FloorsOf(game.Get<TileMap>("Map").Scene)];
        }

        /// <summary>Of a long rope one piece is enough: somebody may stand before another.</summary>
        public IEnumerable<string> FindMissed()
        {
            var things = game.App.Scenes.FindComponents<IInteractable>()
                .Where(static x => x is not AutoInteractor and not VocabularyInteractable && !IsSteppedOn(x)).ToArray();
            foreach (var thing in things) thing.Transform.Object.AddComponent(new Halt());
            StandStill();
            var (misses, reached) = (new List<(string Name, string Missed)>(), new HashSet<string>());
            foreach (var thing in things)
            {
                var place = Interactor.PositionOf(thing);
                if (!floor.Any(x => x.DistanceTo(place) < (thing.Priority > 0 ? tellingReach : reach))) continue;
                var seen = Array.FindAll(floor, x => IsInSight(x, place));
                if (Click(thing, seen[dice.Next(seen.Length)]) is { } missed) misses.Add((thing.Transform.Object.Name, missed));
                else reached.Add(thing.Transform.Object.Name);
            }
            return misses.Where(x => !reached.Contains(x.Name)).Select(static x => x.Missed);
        }

        /// <summary>Clicks by turns from close by and from further off, on the tin or its sparkle where one is drawn, and looks at it from before it.</summary>
        /// <param name="reached">To these it adds what was met.</param>
        public IEnumerable<string> FindMissedFromSomeSide(Func<IInteractable, bool> matters, HashSet<string> reached)
        {
            var things = game.App.Scenes.FindComponents<IInteractable>().Where(static x => x is not AutoInteractor and not VocabularyInteractable).ToArray();
            foreach (var thing in things) thing.Transform.Object.AddComponent(new Halt());
            StandStill();
            var wanted = Array.FindAll(things, x => x.IsReady && !IsSteppedOn(x) && matters(x));
            foreach (var thing in wanted)
            {
                var (place, name) = (Interactor.PositionOf(thing), thing.Transform.Object.Name);
                var seen = GroundAround(place).Where(x => x != place && IsInSight(x, place)).OrderBy(x => x.DistanceTo(place)).ToArray();
                if (!seen.Any(x => x.DistanceTo(place) < reach)) continue;
                if (!seen.TakeWhile(x => x.DistanceTo(place) < tellingReach).Any(x => IsMeantByKey(thing, x))) yield return $"{name} at {place} by key";
                for (var side = 0; side < 8; side++)
                {
                    var direction = Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(side * MathF.PI / 4));
                    var there = Array.FindAll(seen, x => Vector2.Dot(Vector2.Normalize(x - place), direction) > .92f);
                    if (there.Length == 0) continue;
                    var from = side % 2 == 0 ? there[0] : there[dice.Next(there.Length)];
                    var other = Click(thing, from, FindTinOn(thing, wanted));
                    if (met == name) reached.Add(name);
                    // A tin lies under the bench that was read before.
                    if (other is not null && !wanted.Any(x => x.Transform.Object.Name == other && PictureOf(thing).Contains(PictureOf(x).Center)))
                        yield return $"{name} at {place} from {from}: {other} at {player.Transform.Position}";
                }
            }
        }

        /// <summary>In halves of the size of its picture, from the middle: where a tin or its sparkle is drawn on it or beside it.</summary>
        Vector2 FindTinOn(IInteractable thing, IInteractable[] others)
        {
            var picture = PictureOf(thing);
            var tins = game.Get<TileMap>("Map").Scene.Rooms.SelectMany(static x => x.Things).Where(static x => StoryConditions.Instance.IsNow(x.Limits))
                .SelectMany(static x => x.Places).Where(static x => x.File is "props/glint" or "props/tea_tin").Select(static x => x.At + new Vector2(0, .2f));
            return tins.Where(tin => DistanceTo(picture, tin) < armsLength / 2
                    && others.Select(PictureOf).MinBy(x => (DistanceTo(x, tin), x.Width * x.Height)) == picture)
                .Select(x => (x - picture.Center) / picture.Size * 2).FirstOrDefault();

            static float DistanceTo(Bounds picture, Vector2 place) => Vector2.Clamp(place, picture.Min, picture.Max).DistanceTo(place);
        }

        /// <summary>An island is reached where boats land.</summary>
        HashSet<Vector2> GroundAround(Vector2 place)
        {
            var spots = game.Get<TileMap>("Map").Scene.Rooms.SelectMany(static x => x.Spots).Select(static x => x.At);
            var start = floor.Where(x => x.DistanceTo(place) < reach).DefaultIfEmpty(spots.MinBy(x => x.DistanceTo(place))).First();
            StartFrom(start);
            return Explore(start);
        }

        bool IsMeantByKey(IInteractable thing, Vector2 from)
        {
            StartFrom(from);
            player.Get<DirectionDataContainer>()!.SetDirection(Interactor.PositionOf(thing) - from);
            game.Frames(1);
            return player.Get<Interactor>()!.Target.Value == thing;
        }

        static bool IsSteppedOn(IInteractable thing) => thing.Transform.Object.GetInChildren<GroundMark>(includeInactive: true) is not null;

        /// <summary>People at whose feet a click means a thing.</summary>
        public IEnumerable<string> FindPassedOver()
        {
            var all = game.App.Scenes.FindComponents<IInteractable>().Where(static x => x is not AutoInteractor and not VocabularyInteractable).ToArray();
            foreach (var one in all) one.Transform.Object.AddComponent(new Halt());
            StandStill();
            foreach (var somebody in all.Where(static x => x.Kind == InteractableKind.Somebody && x is not CarrierInteractable))
            {
                var seen = Array.FindAll(floor, x => IsInSight(x, Interactor.PositionOf(somebody)));
                if (seen.Length == 0 || Click(somebody, seen[dice.Next(seen.Length)], new Vector2(0, -.7f)) is not { } other) continue;
                if (Array.Exists(all, x => x.Transform.Object.Name == other && x.Kind != InteractableKind.Somebody))
                    yield return $"{somebody.Transform.Object.Name}: {other}";
            }
        }

        /// <summary>Who strolls past hides anybody for a moment.</summary>
        void StandStill()
        {
            foreach (var stroll in game.App.Scenes.FindComponents<RandomWalkerAI>()) stroll.Enabled = false;
        }

        public IEnumerable<string> FindHidden()
        {
            var things = game.App.Scenes.FindComponents<IInteractable>()
                .Where(static x => x is not AutoInteractor and not VocabularyInteractable && x.Transform.Object.Get<RideAlong>() is null).ToArray();
            foreach (var thing in things) thing.Transform.Object.AddComponent(new Halt());
            StandStill();
            foreach (var thing in things)
            {
                var place = Interactor.PositionOf(thing);
                var seen = Array.FindAll(floor, x => IsInSight(x, place));
                if (!floor.Any(x => x.DistanceTo(place) < armsLength && IsSeen(x) && corners.All(corner => IsSeen(x + corner)))
                    || Click(thing, seen[dice.Next(seen.Length)]) is not null || met is null) continue;
                // One steps aside for people.
                game.Seconds(.3);
                // The tip of a leaf hides nobody.
                if (corners.All(x => !IsSeen(player.Transform.Position.ToVector2() + x / 3))) yield return $"{met} at {place} from {player.Transform.Position}";
            }

            static bool IsSeen(Vector2 feet) => WorldSystem.Instance.View.IsFaceSeen(feet);
        }

        /// <summary>Clicks from the left, the right, from before and from behind them.</summary>
        public IEnumerable<string> FindMetFromBehind(Vector2[] servers)
        {
            StandStill();
            foreach (var place in servers)
            {
                var server = game.App.Scenes.FindComponents<PersonRenderer>().First(x => x.Transform.Position.ToVector2().DistanceTo(place) < armsLength / 2);
                var seen = Array.FindAll(floor, x => IsInSight(x, place));
                if (!seen.Any(x => x.Y < place.Y - armsLength)) continue;
                foreach (var from in new[] { seen.MinBy(static x => x.X), seen.MaxBy(static x => x.X), seen.MinBy(static x => x.Y), seen.MaxBy(static x => x.Y) })
                    if (FindEnd(from, server.Object.GetAllInChildren<BoxCollider>().First(static x => x.Object.Layer == 3).Bounds.Center + new Vector2(0, .4f)) is { } end
                        && end.Y > place.Y - armsLength / 2) yield return $"{server.Object.Name} from {from}: {end - place}";
            }
        }

        public IEnumerable<string> FindReadFromBehind()
        {
            foreach (var one in game.App.Scenes.FindComponents<IInteractable>().Where(static x => x is not AutoInteractor)) one.Transform.Object.AddComponent(new Halt());
            StandStill();
            var boards = game.Get<TileMap>("Map").Scene.Rooms.SelectMany(static x => x.Things)
                .Where(static x => x is { Trait: MapTrait.Board, Layer: MapLayer.Thing, Talks.Count: > 0 } && StoryConditions.Instance.IsNow(x.Limits));
            foreach (var board in boards.SelectMany(static x => x.Places.Select(place => (x.Talks[0].Key, place.At))))
            {
                var behind = Array.FindAll(floor, x => x.Y > board.At.Y + .7f && x.DistanceTo(board.At) < reach);
                foreach (var from in behind)
                {
                    StartFrom(from);
                    player.Get<DirectionDataContainer>()!.SetDirection(board.At - from);
                    game.Frames(1);
                    if (player.Get<Interactor>()!.Target.Value?.Transform.Position.ToVector2() == board.At) yield return $"{board.Key} by key from {from - board.At}";
                }
                var isReadable = floor.Any(x => x.Y < board.At.Y && x.DistanceTo(board.At) < reach);
                if (behind.Length == 0 || !isReadable || FindEnd(behind[0], board.At + new Vector2(0, .3f)) is null) continue;
                if (met == board.Key) yield return $"{board.Key} by click from {behind[0] - board.At}";
                while (met is null && walker.IsMoving) game.Frames(1);
                if (met != board.Key) yield return $"{board.Key} is not read after a click from {behind[0] - board.At}, but {met ?? nothing} at {player.Transform.Position.ToVector2() - board.At}";
            }
        }

        /// <summary>Where a click leads; nowhere where a button is clicked.</summary>
        Vector2? FindEnd(Vector2 from, Vector2 click)
        {
            // Else two clicks on the same place would be a double click.
            game.Seconds(.6);
            StartFrom(from);
            var end = from;
            using var walks = walker.StartsToMoveToObservable.Subscribe(x => end = x);
            if (!Press(click)) return null;
            game.Frames(1);
            return end;
        }

        static bool IsInSight(Vector2 from, Vector2 place) => Vector2.Abs(from - place) is var away && away.X < sight.X && away.Y < sight.Y;

        /// <summary>Clicks on ground that lies within the width and height of a house, and open to see.</summary>
        public IEnumerable<(Vector2 Click, Vector2 End)> BesideGables()
        {
            StandStill();
            foreach (var house in game.App.Scenes.FindComponents<IInteractable>().Where(static x => x.IsHouse).Select(PictureOf).ToArray())
            {
                var within = Array.FindAll(floor, house.Contains);
                if (within.Length == 0) continue;
                StartFrom(within[0]);
                var open = Array.FindAll(within, static x => !IsHouseDrawnWithin(x, clear));
                if (open.Length == 0) continue;
                var click = open[dice.Next(open.Length)];
                PhysicsSystem.Current.OverlapPoint(click, LayerMask.Of(2, 3), found);
                if (found.Exists(static x => x.GetInParents<IInteractable>() is not { IsHouse: true }) || WaysOut.FindDrawn(click) is not null) continue;
                var seen = Array.FindAll(floor, x => IsInSight(x, click));
                if (FindEnd(seen[dice.Next(seen.Length)], click) is { } end) yield return (click, end);
            }
        }

        /// <summary>Clicks on all houses with ground before them, from there and from beside them.</summary>
        public IEnumerable<string> FindBehindHouses()
        {
            StandStill();
            foreach (var thing in game.Get<TileMap>("Map").Scene.Rooms.SelectMany(static x => x.Things).Where(static x => StoryConditions.Instance.IsNow(x.Limits)))
                foreach (var house in thing.Feet.Where(static x => x.Kind == MapFeetKind.Hides).Select(static x => x.Box))
                {
                    var yard = Array.FindAll(floor, x => x.X > house.Min.X && x.X < house.Max.X && x.Y < house.Min.Y && x.Y > house.Min.Y - reach);
                    if (yard.Length == 0) continue;
                    // Only one room is drawn at a time.
                    StartFrom(yard[0]);
                    foreach (var from in new[] { yard.MinBy(static x => x.Y), floor.MinBy(x => x.DistanceTo(new(house.Max.X + 1, house.Min.Y))) })
                        foreach (var part in onHouse)
                        {
                            var click = house.Min + house.Size * part;
                            PhysicsSystem.Current.OverlapPoint(click, LayerMask.Of(3), found);
                            // Whoever looks over the roof, or stands before the wall, is meant themselves.
                            if (found.Exists(x => Math.Abs(x.Transform.Position.Y - house.Min.Y) > 1) || !IsHouseDrawnWithin(click, armsLength / 4)) continue;
                            if (FindEnd(from, click) is { } end && (end.Y > house.Min.Y + step || end.X < house.Min.X - reach || end.X > house.Max.X + reach))
                                yield return $"{thing.Places[0].File} at {house.Center}, {part} from {from}: {end}";
                        }
                }
        }

        static bool IsHouseDrawnWithin(Vector2 place, float reach)
        {
            for (var x = -reach; x <= reach; x += reach / 5)
                for (var y = -reach; y <= reach; y += reach / 5)
                    if (WorldSystem.Instance.View.FindDrawn(place + new Vector2(x, y)).Any(static x => x.IsHouse)) return true;
            return false;
        }

        /// <summary>Clicks all over the drawing of everything that has something to tell or a name, by whoever stands before it already.</summary>
        public IEnumerable<string> FindUnanswered()
        {
            StandStill();
            var words = Asset<WordsSavedDataHolder>("dictionary-saves/discoveries");
            foreach (var named in game.App.Scenes.FindComponents<VocabularyInteractable>().Where(static x => x.Priority < 0)) words.UnlockWord(named.Object.Name, save: false);
            game.Frames(2);
            var all = game.App.Scenes.FindComponents<IInteractable>().Where(static x => x is not AutoInteractor && x.IsReady).ToArray();
            foreach (var one in all) one.Transform.Object.AddComponent(new Halt());
            var drawn = game.Get<TileMap>("Map").Scene.Rooms.SelectMany(static x => x.Things).Where(static x => x.Motion is null && StoryConditions.Instance.IsNow(x.Limits));
            foreach (var (thing, at) in drawn.SelectMany(static x => x.Places.Select(place => (x, place.At))))
            {
                if (Array.Find(all, x => x.Image is not null && x.Transform.Position.ToVector2() == at) is not { } one || FindPlaceBefore(one) is not { } from) continue;
                var size = new Vector2(one.Image!.Size.Width, one.Image.Size.Height) / Sprite.PixelsPerUnit * (thing.Size ?? 1);
                var isHouse = thing.Feet.Any(x => x.Kind == MapFeetKind.Hides && x.Box.Min.X < at.X && x.Box.Max.X > at.X);
                foreach (var click in onDrawing.Select(x => at + size * x))
                {
                    PhysicsSystem.Current.OverlapPoint(click, LayerMask.Of(2, 3), found);
                    var isOther = found.Exists(x => x.GetInParents<IInteractable>() != one) || WaysOut.FindDrawn(click) is not null;
                    var isGround = !isHouse && WorldSystem.Instance.Floor!.IsFree(click);
                    if (isOther || isGround || isHouse && !IsHouseDrawnWithin(click, armsLength / 4) || !WorldCamera.Current!.Sees(click) || FindEnd(from, click) is null) continue;
                    while (met is null && walker.IsMoving) game.Frames(1);
                    if (met != one.Transform.Object.Name) yield return $"{one.Transform.Object.Name} at {at}, {click - at} from {from}: {met ?? nothing}";
                }
            }
        }

        /// <summary>Where the key means it.</summary>
        Vector2? FindPlaceBefore(IInteractable thing)
        {
            var place = Interactor.PositionOf(thing);
            foreach (var from in floor.Where(x => x.Y < place.Y && x.DistanceTo(place) < tellingReach).OrderBy(x => x.DistanceTo(place)))
            {
                StartFrom(from);
                if (player.Get<Interactor>()!.Target.Value == thing) return from;
            }
            return null;
        }

        /// <summary>Nobody speaks only because the player comes near.</summary>
        public IEnumerable<string> FindSilent()
        {
            var people = game.App.Scenes.FindComponents<Greeter>().Where(static x => x.IsPasserBy && x.Object.ActiveInHierarchy).ToArray();
            foreach (var one in people) one.Object.Children.First(static x => x.Name == "Earshot").Destroy();
            foreach (var one in people)
            {
                var place = one.Transform.Position.ToVector2();
                var seen = Array.FindAll(floor, x => IsInSight(x, place));
                if (seen.Length == 0 || !floor.Any(x => x.DistanceTo(place) < reach)) continue;
                var from = seen[dice.Next(seen.Length)];
                if (!Speaks(one, from)) yield return $"{one.Object.Name} at {place} from {from}: {met ?? nothing} at {player.Transform.Position}";
            }
        }

        bool Speaks(Greeter one, Vector2 from)
        {
            StartFrom(from);
            foreach (var bubble in Bubbles()) bubble.Close();
            if (!Press(one.Object.GetAllInChildren<BoxCollider>().First(static x => x.Object.Layer == 3).Bounds.Center)) return true;
            // The carp has just swum off, and comes back.
            var longestRest = one.Object.Get<RideAlong>() is null ? framesAtRest : 2 * framesOfARound;
            for (var (frames, rest) = (0, 0); rest < longestRest && frames < patience; frames++)
            {
                game.Frames(1);
                rest = walker.IsMoving ? 0 : rest + 1;
                if (met is not null || Bubbles().Exists(static x => x.IsOpen)) return true;
            }
            if (!EventSystem.Instance.IsPressRepeated) return false;
            // By chance it met the same place of the screen as the click just before, and was taken for its second half.
            game.Seconds(2);
            return Speaks(one, from);
        }

        /// <summary>Somebody else may stand before whoever is clicked, and answer.</summary>
        List<SpeechBubbleDisplayer> Bubbles() => game.App.Scenes.FindComponents<SpeechBubbleDisplayer>();

        /// <summary>In the middle, or where else nothing lies before it.</summary>
        string? Click(IInteractable thing, Vector2 from)
        {
            var others = new List<string>();
            foreach (var place in clicks)
            {
                if (Click(thing, from, place) is not { } other) return null;
                others.Add(other);
                if (other == nothing) break;
            }
            return $"{thing.Transform.Object.Name} from {from.X:0.0} {from.Y:0.0}: {string.Join(", ", others)} at {player.Transform.Position}";
        }

        const string nothing = "nothing", door = "door";

        /// <returns>What was met instead.</returns>
        string? Click(IInteractable thing, Vector2 from, Vector2 at)
        {
            // Whoever has just made room for somebody is still stepping aside.
            game.Seconds(.2);
            StartFrom(from);
            // A carp comes by again.
            var longestRest = thing.Transform.Object.Get<RideAlong>() is null ? framesAtRest : framesOfARound;
            // Whoever has set off gets there with one click.
            for (var tries = 0; met is null && tries < 2 && player.Transform.Position.ToVector2().DistanceTo(from) < 1; tries++)
            {
                var click = PictureOf(thing) is var picture ? picture.Center + picture.Size / 2 * at : default;
                // Behind oneself, or a button, nothing is clicked.
                if (player.GetAllInChildren<BoxCollider>().Exists(x => x.Bounds.Contains(click)) || !WorldCamera.Current!.Sees(click)) return null;
                if (!Press(click)) return null;
                if (isDoubled)
                {
                    // The picture has moved by then.
                    game.Frames(12);
                    game.Devices.Click(pressed);
                }
                for (var (frames, rest) = (0, 0); met is null && rest < longestRest && frames < patience; frames++)
                {
                    game.Frames(1);
                    rest = walker.IsMoving ? 0 : rest + 1;
                }
            }
            // A curtain, or a sign above a door, hangs where one goes in.
            return met == thing.Transform.Object.Name || met == door && thing.Priority == 0 ? null : met ?? nothing;
        }

        void StartFrom(Vector2 place)
        {
            walker.Cancel();
            player.Get<PlayerMovementController>()!.Enable(true);
            player.Transform.Position = new Vector3(place, 0);
            game.Frames(4);
            met = null;
        }

        /// <returns>Whether no button lies there.</returns>
        bool Press(Vector2 place)
        {
            game.Devices.MoveTo(WorldCamera.Current!.WorldToScreen(place));
            game.Frames(1);
            if (EventSystem.Instance.IsPointerOverInterface()) return false;
            game.Devices.Click(pressed = WorldCamera.Current.WorldToScreen(place));
            return true;
        }

        static Bounds PictureOf(IInteractable thing) =>
            (thing.Transform.Object.GetAllInChildren<BoxCollider>().Find(static x => x.Object.Layer == 3) ?? thing.Transform.Object.Get<Collider>()!).Bounds;

        IEnumerable<Vector2> FloorsOf(MapScene house)
        {
            var start = player.Transform.Position.ToVector2();
            foreach (var room in house.Rooms.OrderByDescending(x => x.Bounds.Contains(start)))
            {
                if (!room.Bounds.Contains(start) && room.Spots.Count == 0) continue;
                player.Transform.Position = new Vector3(room.Bounds.Contains(start) ? start : room.Spots[0].At, 0);
                game.Frames(2);
                foreach (var place in Explore(player.Transform.Position.ToVector2())) yield return place;
            }
        }

        HashSet<Vector2> Explore(Vector2 start)
        {
            var ground = new HashSet<Vector2>();
            var next = new Stack<Vector2>([Snap(start)]);
            while (next.TryPop(out var feet))
                if (IsFree(feet) && ground.Add(feet))
                    foreach (var way in new[] { Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY }) next.Push(Snap(feet + way * step));
            return ground;

            static Vector2 Snap(Vector2 at) => new(MathF.Round(at.X / step) * step, MathF.Round(at.Y / step) * step);
        }

        bool IsFree(Vector2 place)
        {
            var map = game.Get<TileMap>("Map");
            // Whoever steps on ice ends elsewhere.
            if (!map.Floor.IsFree(place) || map.Room.Ground.Kind((int)(place.X - map.Room.Bounds.Min.X), (int)(map.Room.Bounds.Max.Y - place.Y)).Steps == "ice")
                return false;
            PhysicsSystem.Current.OverlapCircle(place, width, LayerMask.Of(0, 2), found);
            return found.TrueForAll(x => x.IsTrigger || x.Object == player);
        }

        /// <summary>One gets there, and no further.</summary>
        void Shut(SceneObject way)
        {
            foreach (var part in way.Components.Where(static x => x is ITeleporter or TriggerOnWalkerWithTagEnter2D).ToArray()) part.Destroy();
            way.AddComponent(new Turnstile(() => met ??= door));
        }
    }

    sealed class Halt : Component, IInteractionAnimator
    {
        public Observable<Unit> Animate(Interactor interactor) => Observable.Never<Unit>();
    }

    sealed class Turnstile(Action onEntered) : Component, ITeleporter
    {
        public bool CanBeTeleported(SceneObject target) => true;

        public void Teleport(SceneObject target) => onEntered();
    }

    /// <summary>It lies where it was pushed to, and whoever has only a mouse must be able to push it.</summary>
    [Theory]
    [InlineData(-1.5, 0, 0, 0)]
    [InlineData(1.5, 0, 0, .35)]
    [InlineData(0, 1.3, .3, -.2)]
    [InlineData(-6, 1, 0, 0, 1.5)]
    public void AClickOnTheBallPushesIt(float x, float y, float clickX, float clickY, float pushed = 0)
    {
        var journey = new Journey();
        journey.Begin("sandMuseum", () => Journey.Do(Journey.StepsUntil("upperGallery")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var ball = game.Find("Ball").Transform;
        ball.Position -= new Vector3(pushed, 0, 0);
        game.Find("Player").Transform.Position = ball.Position + new Vector3(x, y, 0);
        game.Seconds(1);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(ball.Position.ToVector2() + new Vector2(clickX, clickY)));
        game.Seconds(3);
        Assert.Equal("dialogue", Asset<UIScreenStack>("screens/stack").GetLast()?.Name);
    }
}
