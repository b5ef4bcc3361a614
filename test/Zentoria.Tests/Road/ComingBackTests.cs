using System.Numerics;
using R3;
using Xunit;
using Zentoria.Dictionary.Display;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Storage;
using Zentoria.Input.Bindings;
using Zentoria.Interface.Localization;
using Zentoria.Minigames.Saves;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Options;
using Zentoria.World.Characters;
using Zentoria.World.Contacts;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Positions;
using Zentoria.World.Vehicles;

namespace Zentoria.Tests.Road;

/// <summary>Whoever stops at a moment like any other finds everything as it was, and the way on.</summary>
public sealed class ComingBackTests
{
    readonly Journey journey = new();

    [Fact]
    public void OneStandsWhereOneStoodAndLooksTheSameWay()
    {
        journey.Begin("takamatsu");
        Vector3 place;
        using (var game = journey.Continue())
        {
            new Traveller(game, Way.Keyboard).Attend();
            game.Hold(Key.A, 2);
            game.Seconds(3);
            place = game.Find("Player").Transform.Position;
        }
        using var next = journey.Continue();
        Assert.Equal(place, next.Find("Player").Transform.Position);
        Assert.Equal(Direction2D.Left, next.Get<DirectionDataContainer>("Player").CurrentDirection);
    }

    /// <summary>One may have gone up to them by mouse, and then they stand a little aside or behind their desk.</summary>
    [Theory]
    [InlineData("airport", "kunita", -2.2f, -.95f)]
    [InlineData("takamatsuGuesthouse", "father", -2.1f, -1.1f)]
    [InlineData("takamatsuGuesthouse", "father", 1.1f, -1.9f)]
    public void WhomeverOneSpokeToOneCanSpeakToAgainAtOnce(string scene, string who, float x, float y)
    {
        journey.Begin(scene);
        using (var game = journey.Continue())
        {
            new Traveller(game, Way.Keyboard).Attend();
            var player = game.Find("Player");
            player.Transform.Position = game.Find(who).Transform.Position + new Vector3(x, y, 0);
            game.Seconds(1);
            player.Get<Interactor>()!.Interact(game.Find(who).Get<IInteractable>());
            new Traveller(game, Way.Keyboard).Attend();
            game.Seconds(2);
            Assert.Equal(who, player.Get<Interactor>()!.Target.Value?.Transform.Object.Name);
        }
        using var next = journey.Continue();
        next.Seconds(1);
        next.Tap(Key.E);
        next.Until(static () => DialogueManager.Instance!.IsDialogueRunning);
        Assert.Equal(who, NPCDialogueManager.Instance!.CurrentNPC!.Key);
    }

    /// <summary>The game may be closed before a journey is opened.</summary>
    [Fact]
    public void WhatWasChosenOnTheTitleHoldsOnAnotherDay()
    {
        var interact = static () => Asset<InputActionReference>("input/actions/interact").Action!;
        journey.Begin("takamatsu", () => Choose("fr", tooltips: true, furigana: 1));
        using (journey.Start("title"))
        {
            Choose("en", tooltips: false, furigana: 2);
            interact().OverridePath(0, "<Keyboard>/f");
            Asset<ControlBindingSaveDataHolder>("input/bindings/saved").Save(interact());
        }
        using (journey.Start("title")) Assert.Equal(("en", false, 2, "<Keyboard>/f"), Chosen());
        // The first journey takes it over, and then it is the journey's own.
        for (var i = 0; i < 2; i++)
            using (journey.Continue()) Assert.Equal(("en", false, 2, "<Keyboard>/f"), Chosen());
        using (journey.Continue()) Choose("fr", tooltips: true, furigana: 1);
        using (journey.Continue()) Assert.Equal(("fr", true, 1, "<Keyboard>/f"), Chosen());

        static void Choose(string language, bool tooltips, int furigana)
        {
            LanguageOptions.Instance.Language.SetValue(language);
            GameOptions.Instance.WordTooltip.SetValue(tooltips);
            Asset<FuriganaSaveDataHolder>("dictionary-saves/furigana").ChangeOption(furigana);
        }

        (string, bool, int, string) Chosen() => (LanguageOptions.Instance.Language.Value, GameOptions.Instance.WordTooltip.Value,
            Asset<FuriganaSaveDataHolder>("dictionary-saves/furigana").OptionProperty.Value, interact().Bindings[0].EffectivePath);
    }

    /// <summary>A minigame that was only looked at, or played without score, waits for nobody the next evening.</summary>
    [Fact]
    public void AMinigameIsNewOnlyOnce()
    {
        journey.Begin("takamatsu");
        using (var game = journey.Continue())
        {
            StoryStarts.Instance.Start(["game", "dartfold"]);
            game.Until(() => game.FindOrNone("Radishes") is not null && game.IsShown, 15);
        }
        using var next = journey.Continue();
        var saved = Asset<MinigameSavedDataHolder>("saves/minigames");
        Assert.Equal((true, false), (saved.IsGameUnlocked("dartfold"), saved.IsThereAnyNotPlayedGame()));
    }

    /// <summary>Old games had no way out of there. Whoever is taken back by an update finds the boat where they can get into it.</summary>
    [Fact]
    public void OneStandsOnTheFarBankBesideTheBoatUntilAnotherVersionTakesOneBack()
    {
        journey.Begin("kourakuen", static () => Journey.Do(Journey.StepsUntil("peachBoat")));
        Vector3 home, place, left;
        using (var game = journey.Continue())
        {
            new Traveller(game, Way.Keyboard).Attend();
            var boat = game.Find("boatPeach");
            home = boat.Transform.Position;
            StoryStarts.Instance.Start(["ride", "boatPeach"]);
            game.Seconds(2);
            boat.Transform.Position = new Vector3(-77, 5, 0);
            game.Seconds(1);
            boat.Get<DisembarkationSpotSensor>()!.NearestSpot!.DisembarkAll(boat.Get<PassengerCarrier>()!);
            game.Seconds(2);
            (place, left) = (game.Find("Player").Transform.Position, boat.Transform.Position);
        }
        using (var next = journey.Continue())
            Assert.Equal((place, left), (next.Find("Player").Transform.Position, next.Find("boatPeach").Transform.Position));

        journey.Files.Write($"{journey.Folder}/version.data", "1.00.07.00"u8);
        using var later = journey.Continue();
        Assert.NotEqual(place, later.Find("Player").Transform.Position);
        Assert.Equal(home, later.Find("boatPeach").Transform.Position);
    }

    /// <summary>The computer dies while the player stands and reads.</summary>
    [Fact]
    public void OneStandsThereAlsoWhenNothingCouldBeSavedAtTheEnd()
    {
        journey.Begin("takamatsu");
        using var game = journey.Continue();
        new Traveller(game, Way.Keyboard).Attend();
        game.Hold(Key.A, 2);
        game.Seconds(6);
        Assert.Equal(game.Find("Player").Transform.Position.X, Asset<PlayerPositionSavedDataHolder>("saves/position").ReadData(Journey.Slot)!.X);
    }

    [Fact]
    public void WhatOneFollowedIsStillInView()
    {
        journey.Begin("takamatsu", static () => Journey.Do("planeToJapan", "lostLuggage", "firstRoom"));
        string text;
        using (var game = journey.Continue())
        {
            new Traveller(game, Way.Keyboard).Attend();
            var quests = Asset<QuestSaveDataHolder>("saves/quests");
            text = game.Get<Text>("Objective/Words").Value;
            quests.StartQuest(Asset<Quest>("quests/book/ninjaShow"), autoSwitchToQuest: true);
            game.Seconds(.5);
            Assert.NotEqual(text, text = game.Get<Text>("Objective/Words").Value);
        }
        using var next = journey.Continue();
        new Traveller(next, Way.Keyboard).Attend();
        Assert.Equal(text, next.Get<Text>("Objective/Words").Value);
    }

    /// <summary>The lesson is given in a room without doors.</summary>
    [Theory]
    [InlineData("ritsurinTeaHouse", "teaBowl", .9)]
    [InlineData("ritsurinTeaHouse", "teaBowl", 6)]
    [InlineData("konpiraTheatre", "longVowels", 1.4)]
    public void NobodyWakesUpInTheMiddleOfALesson(string scene, string lesson, double seconds)
    {
        journey.Begin(scene);
        Vector3 place;
        using (var game = journey.Continue())
        {
            new Traveller(game, Way.Keyboard).Attend();
            place = game.Find("Player").Transform.Position;
            StoryStarts.Instance.Start(["play", lesson]);
            game.Seconds(seconds);
            Assert.NotEqual(place, game.Find("Player").Transform.Position);
        }
        using var next = journey.Continue();
        Assert.Equal(place, next.Find("Player").Transform.Position);
    }

    [Fact]
    public void TheBoatWaitsAtTheShoreWhereItWasLeft()
    {
        journey.Begin("ritsurin");
        Vector3 boat;
        using (var game = journey.Continue())
        {
            new Traveller(game, Way.Keyboard).Attend();
            game.Find("Player").Transform.Position = game.Find("pier").Transform.Position + new Vector3(-.8f, 0, 0);
            game.Hold(Key.S, .1);
            game.Tap(Key.E);
            game.Seconds(1.2);
            game.Hold(Key.S, 1.2);
            game.Hold(Key.A, 5);
            game.Tap(Key.E);
            game.Seconds(1);
            boat = game.Find("boatRitsurin").Transform.Position;
            Assert.False(game.Find("boatRitsurin").Get<PassengerCarrier>()!.ContainsPlayer());
        }
        using var next = journey.Continue();
        Assert.Equal(boat, next.Find("boatRitsurin").Transform.Position);
        StoryStarts.Instance.Start(["go", "ritsurinTeaHouse"]);
        next.Until(() => next.App.Scenes.Active.Path == "ritsurinTeaHouse" && next.IsShown, 30);
        StoryStarts.Instance.Start(["go", "ritsurin"]);
        next.Until(() => next.App.Scenes.Active.Path == "ritsurin" && next.IsShown, 30);
        Assert.NotEqual(boat, next.Find("boatRitsurin").Transform.Position);
    }

    [Fact]
    public void WhoeverTravelsAwayOnBoardComesBackOnFoot()
    {
        journey.Begin("kurashiki", static () => Journey.Do(Journey.StepsUntil("roadKibitsu")));
        using var game = journey.Continue();
        new Traveller(game, Way.Keyboard).Attend();
        StoryStarts.Instance.Start(["ride", "boatCanal"]);
        game.Seconds(2);
        Assert.True(game.Find("boatCanal").Get<PassengerCarrier>()!.ContainsPlayer());
        foreach (var scene in new[] { "kibitsu", "kurashiki" })
        {
            StoryStarts.Instance.Start(["go", scene]);
            game.Until(() => game.App.Scenes.Active.Path == scene && game.IsShown, 30);
        }
        game.Seconds(2);
        Assert.False(game.Find("boatCanal").Get<PassengerCarrier>()!.ContainsPlayer());
    }

    [Fact]
    public void MorningComesAlsoForWhoLeavesAtGoodNight()
    {
        // Nobody really comes into the house where this player stands.
        Faults.Allow("father is cut off by a bar");
        journey.Begin("takamatsuGuesthouse", static () => Journey.Do("planeToJapan", "lostLuggage", "firstRoom/theRoom", "firstRoom/swapSuitcases"));
        using (var game = journey.Continue())
        {
            new Traveller(game, Way.Keyboard).Attend();
            StoryStarts.Instance.Start(["scene", "morning"]);
            game.Seconds(.3);
        }
        using var next = journey.Continue();
        new Traveller(next, Way.Keyboard).Attend();
        Assert.True(StoryConditions.Instance.IsTrue(["heard", "morning"]));
    }

    /// <summary>The map asks for the way out before the talks can answer.</summary>
    [Fact]
    public void TheDoorThatWasOpenIsOpen()
    {
        journey.Begin("takamatsuGuesthouse", static () =>
        {
            Journey.Do("planeToJapan", "lostLuggage", "firstRoom/theRoom", "firstRoom/swapSuitcases", "firstRoom/breakfast");
            foreach (var scene in new[] { "nobodyAnswers", "morning" }) Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add($"takamatsu/{scene}");
        });
        using var game = journey.Continue();
        var player = new Traveller(game, Way.Keyboard);
        player.Attend();
        player.Feet.GoToScene("takamatsu");
    }

    [Theory]
    [InlineData("takamatsu", "firstRoom/breakfast")]
    [InlineData("konpira", "firstRoom", "ritsurin")]
    public void TheGateOfTheThanksLaneLeadsToTheStory(string scene, params string[] done)
    {
        journey.Begin("thanksLane", () => Journey.Do([.. new[] { "planeToJapan", "lostLuggage" }, .. done]));
        using var game = journey.Continue();
        var player = new Traveller(game, Way.Keyboard);
        player.TurnTo("gate");
        Assert.Equal(scene, game.App.Scenes.Active.Path);
    }

    /// <summary>Whoever travels away that evening comes back below a shut gate.</summary>
    [Fact]
    public void TheGateOfTheCastleLetsThoseInWhoStayOverNight()
    {
        journey.Begin("castle", static () => Journey.Do(Journey.StepsUntil("lastKeeper")));
        using var game = journey.Continue();
        new Traveller(game, Way.Keyboard).Attend();
        var inside = game.Find("insideGate").Transform.Position;
        game.Find("Player").Transform.Position = inside - new Vector3(0, 7.5f, 0);
        game.Hold(Key.W, 2);
        Assert.True(game.Find("Player").Transform.Position.Y >= inside.Y);
    }

    /// <summary>The way back is often next to where one arrives.</summary>
    [Fact]
    public void WhoeverKeepsTheKeyDownGoesThroughOneDoorOnly()
    {
        journey.Begin("airport", static () => Journey.Do("planeToJapan"));
        using var game = journey.Continue();
        new Traveller(game, Way.Keyboard).Attend();
        var passages = 0;
        foreach (var stairs in game.App.Scenes.FindComponents<DirectionalObjectTeleporterOnContact>()) stairs.OnTeleport.Subscribe(_ => passages++);
        var door = game.App.Scenes.FindComponents<DirectionalObjectTeleporterOnContact>().First(static x => x.Direction == Direction2D.Up);
        game.Find("Player").Transform.Position = door.Transform.Position + new Vector3(0, -1, 0);
        game.Hold(Key.W, 4);
        Assert.Equal(1, passages);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALessonFromTheBookIsPlayedWhereItBelongsAndLeadsBack(bool isPlayedOut)
    {
        journey.Begin("takamatsu");
        var game = journey.Continue();
        var player = new Traveller(game, Way.Keyboard);
        player.Attend();
        game.Hold(Key.A, 1);
        game.Seconds(1);
        var place = game.Find("Player").Transform.Position;
        StoryStarts.Instance.Start(["play", "teaBowl"]);
        game.Until(() => game.App.Scenes.Active.Path == "ritsurinTeaHouse" && game.IsShown, 30);
        if (isPlayedOut)
        {
            player.Attend();
            game.Until(() => game.App.Scenes.Active.Path == "takamatsu" && game.IsShown, 60);
        }
        else
        {
            game.Seconds(6);
            game.Dispose();
            game = journey.Continue();
        }
        using var _ = game;
        Assert.Equal("takamatsu", game.App.Scenes.Active.Path);
        Assert.Equal(place.X, game.Find("Player").Transform.Position.X, .01f);
        Assert.Equal(place.Y, game.Find("Player").Transform.Position.Y, .01f);
    }

    [Theory]
    [InlineData("The disk is full")]
    [InlineData("/data")]
    public void WhoCannotSaveIsTold(string reason)
    {
        journey.Begin("takamatsu");
        Faults.Allow("could not be written");
        ((MemoryFiles)journey.Files).WriteError = reason == "/data" ? new UnauthorizedAccessException("no") : new IOException("full", 28);
        using var game = journey.Continue();
        game.Seconds(6);
        game.Find("Popup/Confirm");
        game.Screenshot($"cannot-save-{reason.Length}");
        Assert.Contains(reason, game.Get<Text>("Popup/Description").Value);
    }
}
