using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Inventory;
using Zentoria.Story.Talks;
using Zentoria.World.Characters;
using Zentoria.World.Gifts;

namespace Zentoria.Tests.World;

/// <summary>Nobody thanks twice, so what comes with the thanks must not wait for their end.</summary>
public class ThanksTests
{
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.E)]
    public void WhoReturnedWordsGetsOneSweetHoweverTheThanksEnd(Key key)
    {
        using var game = new TestGame("takamatsu");
        game.SeeSceneOut();
        NPCDialogueManager.Instance!.StartDialogueWithNPC(Asset<DialogueNodeData>("talks/takamatsu/knewFour"), Asset<NPCData>("people/rival"), forceOpen: false);
        game.Frames(3);
        while (DialogueManager.Instance!.IsDialogueRunning)
        {
            game.Tap(key);
            game.Seconds(.5);
        }
        Assert.Equal(1, Asset<InventorySaveDataHolder>("saves/bag").GetItems().Single(static x => x.ItemData.Key == "candy").Count);
    }

    [Fact]
    public void WhoLeavesTheThanksForAPresentStillSeesWhatBecomesOfIt()
    {
        using var game = new TestGame("dunes");
        game.SeeSceneOut();
        Asset<NPCGiftSaveData>("saves/gifts").GiveGift(new NPCItemGift(Asset<NPCData>("people/rakuta"), Asset<ItemData>("items/melon")), 1);
        game.Frames(3);
        game.Tap(Key.Escape);
        game.SeeSceneOut();
        Assert.True(Asset<HeardTalksSavedDataHolder>("saves/heardTalks").HasHeard("dunes/melonShade"));
    }
}
