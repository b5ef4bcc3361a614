using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Exams.Battles;
using Zentoria.Game.Stamps;
using Zentoria.Story.Achievements;
using Zentoria.Story.Inventory;
using Zentoria.Story.Quests;
using Zentoria.Story.Secrets;
using Zentoria.Story.Talks;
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
                "item" => content.Find<ItemData>("items/" + key) is not null,
                "on" => content.Find<Template>("world/vehicles/" + key) is not null,
                "score" => content.Find<DataAsset>("minigames/" + key) is not null,
                _ => false,
            })
            select $"{element.Name}: {element.Found}");
    }
}
