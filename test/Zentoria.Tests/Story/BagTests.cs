using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Input;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Widgets;
using Zentoria.Save.Manager;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Inventory;
using Zentoria.Story.Postcard;
using Zentoria.Story.Quests;
using Zentoria.Story.Secrets;
using Zentoria.Story.Talks;
using Zentoria.Tests.Input;
using Zentoria.Tests.Interface;
using Zentoria.Tests.World;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;
using Zentoria.World.Gifts;
using Zentoria.World.Interaction;
using Zentoria.World.Things;

namespace Zentoria.Tests.Story;

public sealed class BagTests
{
    static InventorySaveDataHolder Bag => Get<InventorySaveDataHolder>("saves/bag");

    static T Get<T>(string path) where T : Engine.Core.DataAsset => Asset<T>(path);

    static void Start(params string[] start) => StoryStarts.Instance.Start(start);

    static bool IsTrue(params string[] condition) => StoryConditions.Instance.IsTrue(condition);

    static int CountOf(string item) => Bag.GetItems().FirstOrDefault(x => x.ItemData.Key == item)?.Count ?? 0;

    [Fact]
    public void WhatATalkGivesIsAnnouncedAndFoundInTheBag()
    {
        using var game = new TestGame("takamatsuGuesthouse", 1920, 1080);
        game.SeeSceneOut();
        Start("item", "postcard");
        game.Until(() => game.FindOrNone("Slip/Words")?.Get<Text>()!.Value == "In your bag: The postcard");
        foreach (var item in new[] { "towel", "egg", "egg", "notebook", "redSuitcase", "tea", "fan" }) Start("item", item);
        game.Seconds(3);
        Assert.Equal("Notebook of tins", game.Get<Text>("Paper/Name").Value);
        game.Tap(Key.Escape);
        game.Seconds(1);
        game.Tap(Key.Escape);
        game.Seconds(1);
        game.Click("Bag");
        game.Seconds(1);
        game.Screenshot("bag");
        Assert.Equal("Marugame fan", game.Get<Text>("Chosen/Name").Value);
    }

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void TheCardIsTakenOutOfTheBagAndTurned(Way way)
    {
        using var game = new InputGame();
        game.Show("views/bag");
        game.Show("views/postcard");
        // On both sides of the card lies something that the arrows would choose on the way.
        foreach (var item in new[] { "fish", "postcard", "egg" }) Start("item", item);
        Get<UIScreen>("screens/bag").Open();
        game.Play.Seconds(.5);

        var hands = new Hands(game, way);
        hands.Use(game.Play.Find("List").GetAllInChildren<InventoryListRowElementDataSetter>()[1].Object.FindBelow("Thing"));
        Assert.Equal("The postcard", game.Play.Get<Text>("Chosen/Name").Value);
        hands.Use("Read");
        game.Play.Seconds(.5);
        hands.Use("Line0");
        game.Play.Screenshot($"postcard-{way}");
        Assert.Equal("To Mimi, from the mountain town.", game.Play.Get<Text>("Note").Value);
        hands.Use("Turn");
        game.Play.Seconds(.5);
        Assert.True(PostcardView.Instance!.IsPhotographUp);
        hands.Use("Back");
        game.Play.Seconds(.5);
        Assert.Equal((false, true), (Get<UIScreen>("screens/postcard").IsInStack.Value, Get<UIScreen>("screens/bag").IsVisible.Value));
    }

    /// <summary>Else whoever has looked at one thing would never get to the others.</summary>
    [Fact]
    public void FromItsButtonTheArrowsLeadBackToAThing()
    {
        using var game = new InputGame();
        game.Show("views/bag");
        foreach (var item in new[] { "postcard", "fish", "egg" }) Start("item", item);
        Get<UIScreen>("screens/bag").Open();
        game.Play.Seconds(.5);
        foreach (var (key, chosen, item) in new[]
        {
            (Key.RightArrow, "Thing", "fish"), (Key.RightArrow, "Thing", "postcard"), (Key.Enter, "Read", "postcard"),
            (Key.LeftArrow, "Thing", "postcard"), (Key.LeftArrow, "Thing", "fish"),
        })
        {
            game.Tap(key);
            Assert.Equal((chosen, item), (game.ChosenName, Get<InventoryItemReactiveVariable>("items/chosen").Value!.ItemData.Key));
        }
    }

    /// <summary>Along the road somebody gives a small thing every evening.</summary>
    [Fact]
    public void TheBagHoldsWhatIsGivenInAMonthAndIsTheSameAfterQuitting()
    {
        using var game = new TestGame("takamatsu");
        var saves = SaveManager.Instance!;
        saves.StartNewGame();
        game.Until(() => Bag.IsInitialized());
        for (var evening = 0; evening < 30; evening++) Start("item", "egg");
        Start("item", "bowl");
        Start("item", "bowl");
        Start("take", "egg");
        Start("secret", "cockpit");
        Assert.Equal((29, 1), (CountOf("egg"), CountOf("bowl")));
        Start("item", "soap");
        Start("take", "soap");
        Assert.False(IsTrue("item", "soap"));

        var journey = saves.GetSaveSlots().Single();
        saves.StartNewGame();
        Assert.Equal(0, Bag.NItems);
        Assert.False(IsTrue("secret", "cockpit"));
        saves.LoadSaveSlot(journey);
        Assert.Equal((29, 1, 2), (CountOf("egg"), CountOf("bowl"), Bag.NItems));
        Assert.True(IsTrue("secret", "cockpit"));
    }

    /// <summary>Nobody takes a thing twice, and what is refused stays in the bag.</summary>
    [Fact]
    public void APresentIsAcceptedOnceAndNeverLost()
    {
        using var game = new TestGame("castle");
        game.SeeSceneOut();
        foreach (var item in new[] { "postcard", "egg", "fish", "fish" }) Start("item", item);
        LanguageOptions.Instance.Language.SetValue("fr");

        Offer(game, "egg");
        Assert.Equal("weAreNoMuseum", Said(game));
        Assert.Equal(1, CountOf("egg"));
        Assert.False(IsTrue("gave", "tono fish"));

        Offer(game, "fish");
        Assert.Equal("accepted", Said(game));
        Assert.Equal(1, CountOf("fish"));
        Assert.True(IsTrue("gave", "tono fish"));

        Offer(game, "fish");
        Assert.Equal("weAreNoMuseum", Said(game));
        Assert.Equal(1, CountOf("fish"));
    }

    /// <summary>On the train his hat lies in the rack.</summary>
    [Fact]
    public void ThePresentIsForSomebodyInTheClothesTheyWearHere()
    {
        using var game = new TestGame("trainOkayama");
        game.SeeSceneOut();
        Start("item", "tea");
        game.Seconds(3);
        game.Tap(Key.Escape);
        game.Seconds(1);
        var listens = DialogueNodeData.FromGameTexts(GameText.FromText("For me?"));
        NPCDialogueManager.Instance!.StartDialogueWithNPC(listens, game.Get<NPCDataContainer>("razezu").GetData()!, forceOpen: false);
        NPCDialogueManager.Instance.StopDialogue();
        Start("gift");
        game.Seconds(1);
        Assert.DoesNotContain(game.Get<PortraitImage>("Receiver/Face").Look!.Layers, static x => x.Category == "hats");
        game.Click("Give");
        game.Seconds(.5);
        Assert.True(IsTrue("gave", "razezu tea"));
    }

    [Theory]
    [InlineData("egg", true)]
    [InlineData("fish", false)]
    public void ATalkShakesLikeAHeadAtWhatIsNotWanted(string item, bool shakes)
    {
        using var game = new TestGame("castle");
        game.SeeSceneOut();
        Get<NPCGiftSaveData>("saves/gifts").GiveGift(new NPCItemGift(Get<NPCData>("people/tono"), Get<ItemData>("items/" + item)), 1);
        game.Seconds(.1);
        var talk = game.Find("TalkBox");
        Assert.Equal(shakes, talk.Transform.Position.X != 640);
        game.Seconds(1);
        Assert.Equal(640, talk.Transform.Position.X);
    }

    [Fact]
    public void TheFirstTinIsPraisedAndItsLetterWrittenDown()
    {
        using var game = new TestGame("takamatsu");
        game.Stand("looseStone", new Vector2(0, -.6f), Key.W);
        game.Tap(Key.E);
        game.Until(() => game.FindOrNone("Answer1") is not null);
        game.Seconds(1);
        game.Click("Answer1");
        game.Seconds(3);
        game.Screenshot("tin");
        game.Until(() =>
        {
            game.Tap(Key.Enter);
            return !DialogueManager.Instance!.IsDialogueRunning;
        });
        Assert.True(IsTrue("secret", "tin01"));
        Assert.True(IsTrue("tins", "1"));
        // Maps let a glint go by this.
        Assert.False(IsTrue("until", "tin01"));
        Assert.Contains("よ・・・", Get<ItemData>("items/notebook").Description.ToString());
        game.Until(() => game.FindOrNone("Slip/Words")?.Get<Text>()!.Value == "In your bag: Notebook of tins");
    }

    [Fact]
    public void ThingsThatLieAboutAreReadAboutOrTakenAlong()
    {
        using var game = new TestGame("takamatsuGuesthouse", 1920, 1080);
        game.SeeSceneOut();
        var lying = game.Find("Player").Parent!.AddChild("Lying");
        var finished = 0;
        var towel = lying.AddComponent(new ItemInteractable()
            .With("item", Get<ItemData>("items/towel")).With("currentItemVariable", Get<ItemDataReactiveVariable>("items/lookedAt")).With("popupInfoScreen",
                Get<UIScreen>("screens/item")));
        towel.OnInteractionFinished.Subscribe(_ => finished++);
        towel.InteractionAction(game.Get<Interactor>("Player")).Subscribe();
        game.Seconds(.5);
        game.Screenshot("item");
        Assert.Equal((0, "Guesthouse towel"), (finished, game.Get<Text>("Paper/Name").Value));
        game.Click("Ok");
        game.Seconds(.5);
        Assert.Equal((1, 0), (finished, CountOf("towel")));

        // The egg comes along only when its talk gets so far.
        var taken = DialogueNodeData.FromGameTexts(GameText.FromText("Come along."));
        var way = DialogueAnswer.Create(GameText.FromText(""));
        way.LeadTo(taken);
        var nest = lying.AddChild("Nest");
        nest.AddComponent(new ItemLooter().With("item", Get<ItemData>("items/egg")).With("saveData", Bag));
        nest.AddComponent(new SingleDialogueSelector().With("dialogue", DialogueNodeData.Create([GameText.FromText("An egg.")], [way])));
        var egg = nest.AddComponent(new LootableItemFromDialogueInteractable()
            .With("lootItemDialogueNodeTrigger", taken).With("lastDialogueNode", Get<ReactiveDialogueNodeDataHolder>("dialogues/current")).With("root", nest));
        foreach (var goesOn in new[] { false, true })
        {
            egg.InteractionAction(game.Get<Interactor>("Player")).Subscribe();
            game.Seconds(.5);
            Assert.Equal("An egg", game.Get<Text>("Plate/Name").Value);
            if (goesOn) game.Get<DialogueDataContainer>("Dialogue").ContinueOrEndDialogue();
            DialogueManager.Instance!.CancelDialogue();
            game.Seconds(.5);
            Assert.Equal((goesOn ? 1 : 0, !goesOn), (CountOf("egg"), nest.Active));
        }
    }

    /// <summary>A misspelt name would throw in the middle of a talk.</summary>
    [Fact]
    public void WhateverTheTalksNameCanBeHadGivenAndFound()
    {
        using var game = new TestGame("takamatsu");
        var blocks = Get<TalkBook>("talks").Places.SelectMany(x => x.Blocks).ToArray();
        var named = blocks.SelectMany(x => x.Starts).Concat(blocks.SelectMany(x => x.When).SelectMany(x => x.All))
            .Concat(Get<QuestBook>("quests/book").Quests.SelectMany(x => x.GetObjectives())
                .SelectMany(x => Get<QuestBook>("quests/book").PlanOf(x)!.EndsWhen)).ToArray();

        var items = named.Where(x => x[0] is "item" or "take").Select(x => x[1]).Concat(named.Where(x => x[0] == "gave").Select(x => x[2]))
            .Distinct().ToArray();
        Assert.InRange(items.Length, 25, 40);
        foreach (var key in items)
        {
            var item = Get<ItemData>("items/" + key);
            Assert.Equal((key, item), (item.Key, Get<ItemCatalog>("items/all").Get(key)));
            Assert.True(ArtLibrary.Instance.Picture(item.Sprite!.Path).Size.Width > 0, key);
            Assert.DoesNotContain(new[] { item.Name.ToString(), item.Description.ToString() }, x => x == "" || x.StartsWith("Item/"));
        }

        var secrets = named.Where(x => x[0] == "secret").Select(x => x[1]).Distinct().ToArray();
        Assert.InRange(secrets.Length, 20, 40);
        foreach (var key in secrets) Assert.NotNull(Get<SecretDataList>("secrets/all").Get(key));

        // What a quest wants somebody to have is taken by him, or by a talk of his.
        var receivers = Get<NPCGiftSaveData>("saves/gifts").Receivers;
        foreach (var gift in named.Where(x => x[0] == "gave"))
            Assert.True(blocks.Any(x => x.Starts.Any(y => y is ["take", var item] && item == gift[2]))
                || receivers.Any(x => x.NPC.Key == gift[1] && x.Item?.Key == gift[2]), string.Join(' ', gift));
    }

    static void Offer(TestGame game, string item)
    {
        var place = Get<TalkBook>("talks").PlaceCalled("castle")!;
        NPCDialogueManager.Instance!.StartDialogueWithNPC(place.Talk("weReceive"), Get<NPCData>("people/tono"), forceOpen: false);
        game.Until(() =>
        {
            if (game.FindOrNone("Answer1") is not null) return true;
            game.Tap(Key.Enter);
            return false;
        });
        game.Seconds(1);
        game.Click("Answer1");
        game.Seconds(1);
        Get<InventoryItemReactiveVariable>("items/chosen").SetValue(Bag.GetItems().First(x => x.ItemData.Key == item));
        game.Frames(2);
        game.Screenshot("gift-" + item);
        game.Click("Give");
        Assert.Null(game.FindOrNone("Give"));
        game.Seconds(.5);
    }

    static string Said(TestGame game)
    {
        var said = Get<ReactiveDialogueNodeDataHolder>("dialogues/current").Value!;
        game.Until(() =>
        {
            game.Tap(Key.Enter);
            return !DialogueManager.Instance!.IsDialogueRunning;
        });
        game.Seconds(.5);
        return Get<TalkBook>("talks").PlaceCalled("castle")!.BlockOf(said)?.Key ?? "";
    }
}
