using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Input;
using Zentoria.Interface.Screens;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Inventory;
using Zentoria.Story.Talks;
using Zentoria.Testing;
using Zentoria.Tests.World;
using Zentoria.World.Characters;
using Zentoria.World.Gifts;

namespace Zentoria.Tests.Story;

public sealed class BagTests
{
    static InventorySaveDataHolder Bag => Get<InventorySaveDataHolder>("saves/bag");

    static T Get<T>(string path) where T : Engine.Core.DataAsset => ContentLibrary.Current.Get<T>(path);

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
        game.Tap(Key.Escape);
        game.Seconds(1);
        game.Click("Bag");
        game.Seconds(1);
        game.Screenshot("bag");
        Assert.Equal("Marugame fan", game.Get<Text>("Chosen/Name").Value);
    }

    /// <summary>Nobody takes a thing twice, and what is refused stays in the bag.</summary>
    [Fact]
    public void APresentIsAcceptedOnceAndNeverLost()
    {
        using var game = new TestGame("castle");
        game.SeeSceneOut();
        foreach (var item in new[] { "postcard", "egg", "fish", "fish" }) Start("item", item);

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
        game.Screenshot("gift-answers-" + item);
        game.Click("Answer1");
        game.Seconds(1);
        game.Screenshot("gift-bag-" + item);
        Get<InventoryItemReactiveVariable>("items/chosen").SetValue(Bag.GetItems().First(x => x.ItemData.Key == item));
        game.Frames(2);
        game.Click("Give");
        game.Seconds(.5);
    }

    static string Said(TestGame game)
    {
        game.Screenshot("gift-answer");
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
