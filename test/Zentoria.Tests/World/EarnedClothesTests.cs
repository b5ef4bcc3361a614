using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Exams.Battles;
using Zentoria.Game.Stamps;
using Zentoria.Story.Achievements;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Inventory;
using Zentoria.Story.Quests;
using Zentoria.Story.Secrets;
using Zentoria.Story.Talks;
using Zentoria.World.Characters;
using Zentoria.World.Gifts;
using Zentoria.World.Skins;

namespace Zentoria.Tests.World;

public sealed class EarnedClothesTests : IDisposable
{
    readonly TestGame game = new("okayama");

    public void Dispose() => game.Dispose();

    [Fact]
    public void ClothesComeWithWhatBringsThemAndAreToldTogether()
    {
        var clothes = Asset<SkinsUnlockedSavedDataHolder>("saves/clothes");
        Asset<SecretsSavedDataHolder>("saves/secrets").UnlockSecret(Asset<SecretData>("secrets/snowman"), save: false);
        Assert.Equal(0, clothes.GetUnlockedSkinsCount());
        game.Seconds(3);
        Assert.Equal(["snowshoes", "winter_coat"], Found());

        Asset<SecretsSavedDataHolder>("saves/secrets").UnlockSecret(Asset<SecretData>("secrets/cockpit"), save: false);
        game.Frames(3);
        Assert.Equal(["cabin_uniform", "pencil_skirt", "snowshoes", "winter_coat"], Found());

        string[] Found() => [.. Asset<SkinCollectionDataHolder>("skins/unlockable").Value.Where(clothes.IsUnlocked).Select(static x => x.Key).Order()];
    }

    /// <summary>Nobody thanks twice, so what comes with the thanks must not wait for their end.</summary>
    [Theory]
    [InlineData("nagisa", "egg", "waders")]
    [InlineData("fuuko", "windBell", "big_fan")]
    [InlineData("rakuta", "sandBottle", "long_scarf")]
    public void WhoDoesNotHearTheThanksOutIsRewardedAllTheSame(string person, string item, string reward)
    {
        game.SeeSceneOut();
        StoryStarts.Instance.Start(["item", item]);
        game.Seconds(2);
        Asset<NPCGiftSaveData>("saves/gifts").GiveGift(new NPCItemGift(Asset<NPCData>("people/" + person), Asset<ItemData>("items/" + item)), 1);
        game.Frames(3);
        Assert.True(DialogueManager.Instance!.IsDialogueRunning);
        game.Tap(Key.Escape);
        game.Seconds(.5);
        Assert.False(DialogueManager.Instance.IsDialogueRunning);
        Assert.True(Asset<SkinsUnlockedSavedDataHolder>("saves/clothes").IsUnlocked(reward));
    }

    /// <summary>A slip of the pen in the list would lock a thing for ever.</summary>
    [Fact]
    public void WhatBringsClothesExists()
    {
        var battles = Asset<BattleDataList>("battles/all").Value.Select(static x => x.Key).ToHashSet();
        var quests = Asset<QuestArrayDataHolder>("quests/all").Value.ToDictionary(static x => x.Key, static x => x.GetObjectives().Select(static y => y.Key));
        var content = ContentLibrary.Current;
        Assert.Empty(
            from element in WorldSystem.Instance.People.Elements
            where element.Found is not ("" or "start" or "given")
            from condition in StoryConditions.Parse(element.Found)
            let key = condition[1]
            where !(condition[0] switch
            {
                "won" => battles.Contains(key),
                "quest" => quests.ContainsKey(key),
                "done" => quests.Values.Any(x => x.Contains(key)),
                "lesson" => Asset<LessonDataList>("lessons/all").GetLesson(key) is not null,
                "achievement" => content.Find<AchievementData>("achievements/" + key) is not null,
                "stamp" => content.Find<HankoData>("stamps/" + key) is not null,
                "secret" => content.Find<SecretData>("secrets/" + key) is not null,
                "gave" => content.Find<NPCData>("people/" + key) is not null && content.Find<ItemData>("items/" + condition[2]) is not null,
                "item" => content.Find<ItemData>("items/" + key) is not null,
                "on" => content.Find<Template>("world/vehicles/" + key) is not null,
                "score" => content.Find<DataAsset>("minigames/" + key) is not null,
                _ => false,
            })
            select $"{element.Name}: {element.Found}");
    }
}
