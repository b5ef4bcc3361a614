using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.Places;
using Zentoria.Interface.SceneLoading;
using Zentoria.Save.Manager;
using Zentoria.Story.Inventory;
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Console;

namespace Zentoria.Tests.Game;

public sealed class CommandTests : IDisposable
{
    readonly TestGame game = new(width: 640, height: 360);

    public CommandTests()
    {
        SaveManager.Instance!.StartNewGame();
        game.Until(() => game.IsShown);
    }

    public void Dispose() => game.Dispose();

    static int Do(string line) =>
        new DeveloperConsole(
            Array.ConvertAll(["unlockUntil", "unlockMost", "battle", "words", "form", "stamp", "lesson"],
                static x => Asset<ConsoleCommand>("console/" + x))).ProcessCommand(line);

    [Fact]
    public void OneCanGoOnFromAnyPlace()
    {
        Assert.Equal(0, Do("unlockUntil ritsurin -noOptional"));
        game.Until(() => game.IsShown && game.App.Scenes.Loaded.Any(static x => x.Path == "ritsurin"));
        game.Seconds(1);
        game.Screenshot("until-ritsurin");
        var quests = Asset<QuestSaveDataHolder>("saves/quests");
        Assert.Equal(["planeToJapan", "lostLuggage", "firstRoom"], quests.CompletedQuests.Select(static x => x.Key));
        Assert.Equal("ritsurin", quests.GetCurrentQuest()?.Key);
        Assert.True(Asset<LocationSaveDataHolder>("saves/places").IsLocationFound("ritsurin"));
        Assert.False(Asset<LessonsSavedDataHolder>("saves/lessons").IsLessonFinished("p1g10"));
        Assert.Equal((0, 1, 5), (Do("unlockUntil konpira -noTeleport"), Do("unlockUntil nowhere"), Do("unlockUntil")));
        Assert.Equal("ritsurin", Asset<SceneTagSaveData>("saves/scene").SceneTag);
        Assert.True(quests.IsQuestCompleted("quietGarden"));
    }

    [Fact]
    public void ThingsAreUnlockedByKeyOrAllAtOnce()
    {
        var battles = Asset<BattleSavedDataHolder>("saves/battles");
        var words = Asset<WordsSavedDataHolder>("dictionary-saves/discoveries");
        var forms = Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations");
        (string Line, int Result)[] lines =
        [
            ("battle father 1500", 0), ("battle father 900", 0), ("battle all many", 1), ("battle all", 1), ("battle", 5), ("battle nobody", 1),
            ("battle random 50", 0), ("battle -list", 0),
            ("words p 0 g 1", 0), ("words p", 5), ("words p x", 1), ("words nothing", 1), ("form vTa", 0), ("form nothing", 1), ("form -list", 0),
            ("stamp kagawa", 0), ("stamp nothing", 1),
            ("lesson unlock", 5), ("lesson unlock nothing", 1),
        ];
        foreach (var (line, result) in lines) Assert.Equal((line, result), (line, Do(line)));
        Assert.Equal(1500, battles.GetBestScore("father"));
        Assert.InRange(battles.GetTotalScore(), 1500, 1550);
        var first = words.WordCount;
        Assert.InRange(first, 1, 20);
        Do("words p 0 g");
        Assert.True(words.WordCount > first);
        Assert.True(forms.IsUnlocked(Asset<UnlockableConjugationForm>("dictionary-forms/vTa")));

        Do("unlockMost");
        var bag = Asset<InventorySaveDataHolder>("saves/bag");
        Assert.Equal(Asset<ItemCatalog>("items/all").Value.Length, bag.NItems);
        Assert.Equal(1500, battles.GetBestScore("father"));
        Assert.Empty(Asset<QuestSaveDataHolder>("saves/quests").CompletedQuests);
    }
}
