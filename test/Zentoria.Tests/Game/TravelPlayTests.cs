using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Game.Places;
using Zentoria.Game.Stamps;
using Zentoria.Interface.Features;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Story.Talks;
using Zentoria.Tests.World;
using Zentoria.World.Vehicles;

namespace Zentoria.Tests.Game;

/// <summary>Somebody in Takamatsu who has been to Konpira and to Okayama's garden, but not to Okayama itself.</summary>
public sealed class TravelPlayTests : IDisposable
{
    const string slot = "mine";

    readonly TestGame game = new();

    public TravelPlayTests()
    {
        SaveStorage.Current.CreateSaveSlot(slot);
        Asset<CharacterNameSavedDataHolder>("saves/playerName").WriteData(slot, new() { N = "Mika" });
        Asset<FeaturesSavedDataHolder>("saves/features").WriteData(slot, new() { F = ["map"] });
        Asset<LocationSaveDataHolder>("saves/places").WriteData(slot, new() { L = ["plane", "takamatsu", "konpira", "kourakuen"] });
        Asset<SceneTagSaveData>("saves/scene").SetSceneTag(slot, "takamatsu");
        SaveManager.Instance!.LoadSaveSlot(slot);
        Arrive("takamatsu");
    }

    public void Dispose() => game.Dispose();

    string? Toast => game.FindOrNone("Toast/Words")?.Get<Text>()?.Value;

    [Fact]
    public void TheMapTakesThePlayerWhereHeHasBeenAndHeIsThereTheNextTime()
    {
        Asset<PassengerCarrierSavedDataHolder>("saves/vehicle").SetCarrier("boat");
        OpenMap();
        Assert.Null(game.FindOrNone("Card/Travel"));
        game.Click("konpira/Plate");
        Assert.Equal("Konpira", game.Get<Text>("Card/Name").Value);
        game.Click("Card/Travel");
        game.Seconds(.5);
        game.Click("Popup/Confirm");
        Arrive("konpira");
        AssertAt("start");
        Assert.Equal("", Asset<PassengerCarrierSavedDataHolder>("saves/vehicle").CarrierKey);

        game.Hold(Key.A, .5);
        var place = game.Find("Player").Transform.Position;
        game.App.Scenes.LoadNow("title", Engine.Scenes.SceneLoadMode.Single);
        SaveManager.Instance!.LoadSaveSlot(slot);
        Arrive("konpira");
        Assert.Equal(place, game.Find("Player").Transform.Position);
    }

    [Fact]
    public void WhoOpensItAgainWhileItStillFadesFindsThePlacesOnIt()
    {
        OpenMap();
        Asset<UIScreen>("screens/map").Close();
        game.Frames(4);
        Asset<UIScreen>("screens/map").Open();
        game.Seconds(.5);
        Assert.NotNull(game.FindOrNone("konpira/Plate"));
    }

    /// <summary>Its main place is not found yet, so the journey goes to the one that is.</summary>
    [Fact]
    public void APrefectureIsReachedAtTheBestPlaceKnown()
    {
        OpenMap();
        game.Click("Prefecture/Country");
        game.Seconds(.5);
        game.Click("Prefecture 2");
        Assert.NotNull(game.FindOrNone("Card/Closer"));
        game.Click("Card/Travel");
        game.Seconds(.5);
        game.Click("Popup/Confirm");
        Arrive("kourakuen");
    }

    [Fact]
    public void WhoComesBackToThisPrefectureGoesOnFromTheirOwnPlace()
    {
        OpenMap();
        var hands = new Hands(game, Way.Keyboard);
        hands.Use("Prefecture 2");
        hands.Use("Prefecture 1");
        game.Tap(Key.RightArrow);
        Assert.Equal("takamatsu", game.Chosen!.Object.Name);
    }

    /// <summary>The islands far in the south stand in a frame of their own, low on the map.</summary>
    [Fact]
    public void TheWholeCountryLeavesTheKeysOfAGamepadInSight()
    {
        var hands = new Hands(game, Way.Gamepad);
        OpenMap();
        hands.Use("Prefecture/Country");
        game.Seconds(.5);
        var (low, high) = Letters.PlaceOf(game.Find("Hints/Strip").Rect());
        using var picture = SKBitmap.FromImage(game.Look());
        Assert.Equal(ColourAt(low.X + 12), ColourAt(high.X - 12));

        SKColor ColourAt(float x) => picture.GetPixel((int)x, picture.Height - (int)((low.Y + high.Y) / 2));
    }

    [Theory]
    [InlineData("marugame/Plate", "Your feet have to go there first")]
    [InlineData("shodoshima/Plate", "The ferry does not run yet")]
    [InlineData("Prefecture 3", "Your feet have to go there first")]
    public void WhatIsClosedSaysWhy(string thing, string reason)
    {
        OpenMap();
        game.Click(thing);
        game.Seconds(.3);
        Assert.Equal(reason, game.Get<Text>("Tooltip/Words").Value);
    }

    [Fact]
    public void APlaceIsNamedOnTheFirstVisitOnly()
    {
        StoryStarts.Instance.Start(["go", "ritsurin"]);
        Arrive("ritsurin");
        game.Until(() => Toast == "You have reached Ritsurin Garden");
        game.Until(() => game.FindOrNone("Toast/Words") is null);
        StoryStarts.Instance.Start(["go", "konpira"]);
        Arrive("konpira");
        game.Seconds(1);
        Assert.Null(game.FindOrNone("Toast/Words"));

        // From a cut scene, which is no place.
        game.App.Scenes.LoadNow("empty", Engine.Scenes.SceneLoadMode.Single);
        Asset<SceneTagSaveData>("saves/scene").UpdateSceneTag("bizen", save: true);
        game.App.Scenes.LoadNow("bizen", Engine.Scenes.SceneLoadMode.Single);
        game.Until(() => game.FindOrNone("Toast/Words") is not null);
        Assert.Equal(["plane", "takamatsu", "konpira", "kourakuen", "ritsurin", "bizen"], Asset<LocationSaveDataHolder>("saves/places").ReadData(slot)!.L!);
    }

    [Fact]
    public void AStampIsGivenOnceAndStandsInTheBook()
    {
        for (var i = 0; i < 2; i++) StoryStarts.Instance.Start(["stamp", "takamatsu"]);
        Assert.Equal(["takamatsu"], Asset<HankoSavedDataHolder>("saves/stamps").ReadData(slot)!.H!);
        game.Until(() => Toast == "A new stamp");

        game.Tap(Key.Tab);
        game.Seconds(.5);
        game.Click("Things/Stamps");
        game.Seconds(.5);
        Assert.Equal("1", game.Get<Text>("Count/Number").Value);
        game.Click("Stamps/takamatsu");
        game.Seconds(.3);
        Assert.StartsWith("The lighthouse", game.Get<Text>("Tooltip/Words").Value);
        game.Click("Stamps/ritsurin");
        game.Seconds(.3);
        Assert.StartsWith("Here will be a stamp", game.Get<Text>("Tooltip/Words").Value);
    }

    void OpenMap()
    {
        game.Tap(Key.M);
        game.Seconds(.5);
    }

    void Arrive(string scene)
    {
        game.Until(() => game.App.Scenes.Active.Path == scene && !SceneLoader.Instance!.IsBusy, 20);
        game.SeeSceneOut();
    }

    void AssertAt(string spot) =>
        Assert.True((game.Find("Player").Transform.Position - game.Find(spot).Transform.Position).Length() < .1f, $"The player is not at {spot}.");
}
