using R3;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;
using Zentoria.Tests.Save;
using Zentoria.Toolkit.Console;
using Zentoria.World.Directions;
using Zentoria.World.Skins;

namespace Zentoria.Tests.World;

public sealed class SkinTests : IDisposable
{
    readonly SaveGame game = new();

    public SkinTests() => game.Manager.LoadSaveSlot("a");

    public void Dispose() => game.Dispose();

    SkinSavedDataHolder Player => game.Get<SkinSavedDataHolder>("saves/skin");
    SkinsUnlockedSavedDataHolder Found => game.Get<SkinsUnlockedSavedDataHolder>("saves/clothes");
    SkinBadgesSavedDataHolder Badges => game.Get<SkinBadgesSavedDataHolder>("saves/newClothes");
    AvailableSkinsRuntimeData Available => game.Get<AvailableSkinsRuntimeData>("skins/available");
    BodyElementsCategory Hats => game.Get<BodyElementsCategories>("skins/categories").GetCategory(game.Get<BodyElement>("skins/hats"))!;

    SkinElementData Element(string name) => game.Get<SkinElementData>("skins/elements/" + name);

    string[] Worn(CharacterSkin skin) => [.. skin.SkinElements.Select(x => x.GetSkin()?.Key ?? "?")];

    [Fact]
    public void ANewPlayerWearsOneThingOfEveryCategory()
    {
        foreach (var category in game.Get<BodyElementsCategories>("skins/categories").Value)
        {
            Assert.NotNull(Player.Skin.GetFirstSkinPart(category));
            Assert.NotEmpty(Available.GetAvailableSkins(category)!);
        }
        Assert.False(Player.IsDirty);
    }

    [Fact]
    public void WhatIsPutOnComesBackWithTheSlot()
    {
        Found.UnlockSkinElement(Element("beret"), save: true);
        Player.ChangeSkin(Hats, Element("beret"), save: false);
        Player.Skin.GetFirstSkinPart(Hats)!.SetColor(SKColors.Lime);
        var worn = Worn(Player.Skin);
        Player.SaveSkinIfNeeded();

        using var later = new SaveGame(game.Files);
        later.Manager.LoadSaveSlot("a");
        var skin = later.Get<SkinSavedDataHolder>("saves/skin").Skin;
        Assert.Equal(worn, Worn(skin));
        Assert.Equal(SKColors.Lime, (SKColor)skin.SkinElements.Single(x => x.GetSkin()!.Key == "beret").Color);
    }

    [Fact]
    public void AFailedWriteLeavesTheChangeToBeSaved()
    {
        Faults.Expect("skin was not saved");
        var announced = 0;
        Player.OnSkinSavedObservable().Subscribe(_ => announced++);
        ((MemoryFiles)game.Files).WriteError = new IOException("The disk is full.");
        Player.ChangeSkin(Hats, Element("cap"), save: true);
        Assert.True(Player.IsDirty);
        Assert.Equal(0, announced);

        ((MemoryFiles)game.Files).WriteError = null;
        Player.SaveSkinIfNeeded();
        Player.SaveSkinIfNeeded();
        Assert.Equal((false, 1), (Player.IsDirty, announced));
    }

    /// <summary>A key of a later version of the game.</summary>
    [Fact]
    public void AnUnknownThingIsNotShownAndNotSavedAgain()
    {
        var record = Player.Skin.ToSerializableData();
        record.Skins[3].Key = "hairOfTomorrow";
        Player.SetSkin(record, save: true, markDirty: true);
        Assert.Equal("?", Worn(Player.Skin)[3]);
        Assert.Equal(["body", "eyes", "mouth", "tops", "bottoms", "shoes", "extras"], Player.Skin.ToLook().Layers.Select(static x => x.Category));
        Assert.DoesNotContain("?", Worn(Player.ReadSkin("a")));
        Assert.Equal(record.Skins.Length - 1, Player.ReadSkin("a").SkinElements.Count);
    }

    [Fact]
    public void AFindIsToldOnceOfferedFromThenOnAndNewUntilItIsWorn()
    {
        var told = new List<string>();
        Found.OnSkinElementUnlocked.Subscribe(x => told.Add(x.Key));
        var offered = Available.GetAvailableSkins(Hats)!.Count;
        Found.UnlockSkinElement(Element("beret"), save: true);
        Found.UnlockSkinElement(Element("beret"), save: true);
        Found.UnlockSkinElement(Element("fox_mask"), save: true);
        Assert.Equal(["beret", "fox_mask"], told);
        Assert.Equal(offered + 2, Available.GetAvailableSkins(Hats)!.Count);

        Player.ChangeSkin(Hats, Element("beret"), save: false);
        Assert.Equal(["fox_mask"], Badges.Badges);

        game.Manager.LoadSaveSlot("b");
        Assert.Equal(offered, Available.GetAvailableSkins(Hats)!.Count);
        game.Manager.LoadSaveSlot("a");
        Assert.Equal(["beret", "fox_mask"], Available.GetAvailableSkins(Hats)!.TakeLast(2).Select(x => x.Key));
    }

    [Theory]
    [InlineData(new string[0], ConsoleResult.MissingArgument, 0)]
    [InlineData(new[] { "nothing like it" }, ConsoleResult.BadArgument, 0)]
    [InlineData(new[] { "beret" }, ConsoleResult.Done, 1)]
    [InlineData(new[] { "-list" }, ConsoleResult.Done, 0)]
    public void TheConsoleFindsThings(string[] arguments, int answer, int found)
    {
        Assert.Equal(answer, game.Get<UnlockSkinElementCommand>("console/clothes").Process(arguments));
        Assert.Equal(found, Found.GetUnlockedSkinsCount());
    }

    [Fact]
    public void AHoodHidesTheHairAndBrowsFollowIt()
    {
        Assert.Contains(Player.Skin.ToLook().Layers, x => x.Category == "hair");
        Player.ChangeSkin(Hats, Element("hood"), save: false);
        Assert.DoesNotContain(Player.Skin.ToLook().Layers, x => x.Category == "hair");
        Assert.Equal(new SKColor(0x5D, 0x45, 0x3D), Player.Skin.ToLook().Layers.Single(x => x.Category == "eyes").SecondTint);
    }

    [Fact]
    public void WhatIsPutOnHasTheSecondColourOfItsRow()
    {
        Player.ChangeSkin(Hats, Element("hood"), save: false);
        Assert.Equal(new SKColor(0xF2, 0xB1, 0x34), Player.Skin.ToLook().Layers.Single(x => x.Category == "hats").SecondTint);
    }

    [Theory]
    [InlineData(Direction2D.Down, 0, "down_1")]
    [InlineData(Direction2D.Up, 5, "up_2")]
    [InlineData(Direction2D.Left, 7, "right_3")]
    [InlineData(Direction2D.Right, 6, "right_1")]
    public void AWalkShowsOneFootThenTheOther(Direction2D direction, int frame, string drawing) =>
        Assert.Equal(drawing, Element("crop").GetSprite(direction, frame)!.Name);

    [Fact]
    public void ARandomLookStaysWithinWhatThePlayerOwns()
    {
        game.App.Services.Add(RandomSources.Seeded(7));
        for (var i = 0; i < 20; i++)
        {
            Player.SetRandomSkin(save: false);
            Assert.All(Worn(Player.Skin), key => Assert.True(Available.IsDefaultSkin(key) || key == "mouth_smile"));
            Assert.InRange(Player.Skin.SkinElements[0].Color.Red, 0xC5 / 255f, 1);
            Assert.All(Player.Skin.SkinElements.Where(static x => x.GetSkin()!.BodyElement!.Key is "hair" or "facial_hair"),
                static x => Assert.True(x.Color.Red >= x.Color.Green && x.Color.Green >= x.Color.Blue, $"{x.GetSkin()!.Key} is {x.Color}"));
        }
    }
}
