using System.Numerics;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.People;
using Zentoria.Interface.ColourPicker;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Save.Manager;
using Zentoria.Story.Talks;
using Zentoria.World.Skins;
using Zentoria.World.Wardrobe;

namespace Zentoria.Tests.World;

public sealed class WardrobeTests : IDisposable
{
    readonly TestGame game = new();

    public WardrobeTests()
    {
        SaveManager.Instance!.StartNewGame();
        game.Until(static () => SceneLoader.Instance is { IsBusy: true });
        game.Until(static () => SceneLoader.Instance is { IsBusy: false });
        game.App.Scenes.LoadNow("takamatsu", SceneLoadMode.Single);
        game.Seconds(.5);
    }

    static SkinSavedDataHolder Skin => Asset<SkinSavedDataHolder>("saves/skin");

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatWasFoundIsMarkedUntilItIsWornAndSavedWithTheScreen()
    {
        var found = Asset<SkinBadgesData>("skins/new").Property;
        StoryStarts.Instance.Start(["skin", "denimJacket"]);
        Assert.Equal(0, found.Value);
        StoryStarts.Instance.Start(["feature", "wardrobe"]);
        Assert.Equal(1, found.Value);
        Open();
        Assert.NotNull(game.FindOrNone("Top/Dot"));
        Assert.Null(game.FindOrNone("Hair/Dot"));

        game.Click("Top/Choose");
        game.Seconds(.5);
        Assert.False(Thing("crane_coat").Get<Button>()!.Interactable);
        Thing("denim_jacket").Get<Button>()!.Click();
        game.Seconds(.5);
        Assert.True(StoryConditions.Instance.IsTrue(["wears", "denimJacket"]));
        Assert.Equal(0, Asset<SkinBadgesData>("skins/new").Property.Value);

        Asset<UIScreen>("screens/wardrobe").Close();
        game.Seconds(.5);
        Assert.True(Skin.ReadSkin(Skin.GetCurrentSaveDirectory()!).IsWearing(Asset<SkinElementData>("skins/elements/denim_jacket")));
    }

    [Fact]
    public void WhatIsPutIntoTheHandsIsHeldAtOnceInItsOwnColours()
    {
        StoryStarts.Instance.Start(["wear", "walkingStick"]);
        var stick = Asset<SkinElementData>("skins/elements/walking_stick");
        var saved = Skin.ReadSkin(Skin.GetCurrentSaveDirectory()!).SkinElements.Single(x => x.GetSkin() == stick);
        Assert.Equal(stick.Color, saved.Color);
        Assert.Equal(0, Asset<SkinBadgesData>("skins/new").Property.Value);
    }

    [Fact]
    public void WhatWaitsForSomebodyWhoHoldsTheStickComesWhenItIsTakenUp()
    {
        game.App.Scenes.LoadNow("konpira", SceneLoadMode.Single);
        var map = game.Get<TileMap>("Map");
        var backpack = map.Room.Things.SelectMany(static x => x.Places).Single(static x => x.File == "props/backpack_waiting").At;
        StoryStarts.Instance.Start(["skin", "walkingStick"]);
        game.Frames(10);
        Assert.False(IsWaiting());
        StoryStarts.Instance.Start(["wear", "walkingStick"]);
        game.Frames(10);
        Assert.True(IsWaiting());

        bool IsWaiting() => !map.Floor.IsFree(backpack + new Vector2(0, .2f));
    }

    [Fact]
    public void EachListShowsItsOwnThingsOneAfterTheOther()
    {
        Open();
        foreach (var (tab, key) in new[] { ("Top", "jinbei"), ("Hair", "bob"), ("Top", "jinbei") })
        {
            game.Click($"{tab}/Choose");
            game.Seconds(.5);
            var shown = game.Find("Things").GetAllInChildren<SkinElementDataContainer>();
            Assert.Contains(shown, x => x.Value!.Key == key);
            Assert.Equal(Asset<AvailableSkinsRuntimeData>("skins/available").GetAllSkins(Tab(tab).Category).Count, shown.Count);
            game.Click("ClothesSheet/Return");
            game.Seconds(.5);
        }
    }

    [Fact]
    public void WhatWasFoundSinceTheListWasSeenComesFirst()
    {
        Look();
        StoryStarts.Instance.Start(["skin", "craneCoat"]);
        Look();
        Assert.Equal("crane_coat", game.Find("Things").GetAllInChildren<SkinElementDataContainer>()[0].Value!.Key);

        void Look()
        {
            Asset<UIScreenStack>("screens/stack").CloseAll();
            game.Seconds(.5);
            Open();
            game.Click("Top/Choose");
            game.Seconds(.5);
        }
    }

    [Fact]
    public void EachStepCanBeTakenBackAndTheWholeLook()
    {
        Open();
        var opening = Skin.Skin.ToLook();
        Assert.False(game.Get<Button>("Undo").Interactable);
        var hair = Tab("Hair");
        hair.ChangeSkin(hair.SkinPart.Value!.GetSkin()!);
        game.Seconds(.5);
        Assert.False(game.Get<Button>("Undo").Interactable);
        hair.ChangeSkin(Asset<SkinElementData>("skins/elements/bob"));
        game.Seconds(.5);
        var bob = Skin.Skin.ToLook();
        hair.ChangeSkinElementColor(SKColors.Blue);
        game.Seconds(.5);

        game.Click("Undo");
        Assert.Equal(bob, Skin.Skin.ToLook());
        game.Seconds(.5);
        game.Click("Undo");
        Assert.Equal(opening, Skin.Skin.ToLook());
        game.Seconds(.5);
        Assert.False(game.Get<Button>("Undo").Interactable);

        for (var i = 0; i < 3; i++) game.Click("Random");
        game.Click("Reset");
        Assert.Equal(opening, Skin.Skin.ToLook());
        Assert.False(Skin.IsDirty);
    }

    [Theory]
    [InlineData(.12)]
    [InlineData(.3)]
    public void EachOfManyQuickClicksTakesBackOneLook(double pause)
    {
        Open();
        var looks = new List<PersonLook>();
        foreach (var key in new[] { "bob", "long", "curly", "ponytail", "crop" })
        {
            Tab("Hair").ChangeSkin(Asset<SkinElementData>("skins/elements/" + key));
            looks.Add(Skin.Skin.ToLook());
            if (key != "crop") game.Seconds(.5);
        }
        var undo = game.Find("Undo").Rect();
        foreach (var look in looks.SkipLast(1).Reverse())
        {
            game.Devices.Click(undo.ToScreen(undo.Rect.Center));
            game.Seconds(pause);
            Assert.Equal(look, Skin.Skin.ToLook());
        }
    }

    [Fact]
    public void ClothesComeInTheirOwnColourUntilOneIsChosen()
    {
        Open();
        var top = Tab("Top");
        foreach (var key in new[] { "jinbei", "shirt" })
        {
            var element = Asset<SkinElementData>("skins/elements/" + key);
            top.ChangeSkin(element);
            Assert.Equal(element.Color, top.SkinPart.Value!.Color);
        }
        top.ChangeSkinElementColor(SKColors.Blue);
        top.ChangeSkin(Asset<SkinElementData>("skins/elements/jinbei"));
        Assert.Equal(SKColors.Blue, (SKColor)top.SkinPart.Value!.Color);

        var hair = Tab("Hair").SkinPart.Value!.Color;
        Tab("Hair").ChangeSkin(Asset<SkinElementData>("skins/elements/bob"));
        Assert.Equal(hair, Tab("Hair").SkinPart.Value!.Color);
    }

    [Fact]
    public void ThePickerColoursTheTabItWasOpenedFor()
    {
        Open();
        game.Click("Shoes/Colour");
        game.Seconds(.5);
        var picker = game.Find("Chooser").Get<HSVColorPickerDataContainer>()!;
        Assert.Equal(Tab("Shoes").SkinPart.Value!.Color, picker.CurrentColor.Value, static (a, b) => CharacterSkinPart.AreEqual(a, b));
        picker.SetColor(SKColors.Green);
        Assert.Equal((SKColor)Tab("Shoes").SkinPart.Value!.Color, SKColors.Green);

        game.Click("Random");
        game.Seconds(.5);
        Assert.Equal(Tab("Shoes").SkinPart.Value!.Color, picker.CurrentColor.Value, static (a, b) => CharacterSkinPart.AreEqual(a, b));
        game.Click("ColoursSheet/Return");
        game.Seconds(.5);
        picker.SetColor(SKColors.Red);
        Assert.NotEqual((SKColor)Tab("Shoes").SkinPart.Value!.Color, SKColors.Red);
    }

    [Fact]
    public void AllClothesMeansEveryOne()
    {
        var (found, all) = (Asset<SkinsUnlockedSavedDataHolder>("saves/clothes"), Asset<SkinUnlockAchievementData>("achievements/skinsAll"));
        foreach (var element in Asset<SkinCollectionDataHolder>("skins/unlockable").Value)
        {
            Assert.False(all.CanBeUnlocked());
            found.UnlockSkinElement(element, save: false);
        }
        Assert.True(all.CanBeUnlocked());
    }

    void Open()
    {
        Asset<UIScreen>("screens/wardrobe").Open();
        game.Seconds(.5);
    }

    /// <summary>Also while it is covered.</summary>
    SkinSelectionElementDataContainer Tab(string name) =>
        game.Find("Chooser").GetAllInChildren<SkinSelectionElementDataContainer>(includeInactive: true).First(x => x.Object.Name == name);

    SceneObject Thing(string key) =>
        game.Find("Things").GetAllInChildren<SkinElementDataContainer>().First(x => x.Value!.Key == key).Object;
}
