using System.Xml.Linq;
using R3;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Story.Achievements;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Story;

public sealed class AchievementTests : IDisposable
{
    readonly Quest first = QuestFixture.Quest("first", "walk");
    readonly Quest second = QuestFixture.Quest("second", "run");
    readonly QuestFixture game;
    readonly AchievementData plain = Named(new AchievementData(), "plain");
    readonly AchievementWithProgressData twoQuests;
    readonly AchievementDataList all = new();
    readonly AchievementSaveDataHolder save;
    readonly List<string> announced = [];

    public AchievementTests()
    {
        game = new QuestFixture(first, second);
        twoQuests = Named(new QuestCompletedCountAchievementData(), "twoQuests").With("includingMainQuests", true).With("savedData", game.Save)
            .With("maxValue", 2);
        all.SetValue([plain, twoQuests]);
        save = new AchievementSaveDataHolder().With("saveFileName", "achievements").With("gameAchievements", all);
        save.Load(QuestFixture.Slot);
        save.OnAchievementUnlocked.Subscribe(x => announced.Add(x.Key));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachIsAnnouncedOnceAndStays()
    {
        save.Unlock(plain, save: true);
        save.Unlock("plain", save: true);
        save.Unlock("ofANewerVersion", save: true);
        save.Unlock(twoQuests, save: true);
        Assert.Equal(["plain", "twoQuests"], announced);
        save.Load(QuestFixture.Slot);
        Assert.True(save.IsUnlocked(plain) && save.IsUnlocked("ofANewerVersion"));
        Assert.Equal(2, announced.Count);
    }

    [Fact]
    public void ACountedOneWaitsForItsCount()
    {
        var unlocker = new AchievementUnlocker().With("achievement", twoQuests).With("achievementSavedData", save);
        game.Enter(unlocker);
        game.Save.CompleteQuest(first, save: false);
        unlocker.Trigger(null);
        Assert.Empty(announced);
        game.Save.CompleteQuest(second, save: false);
        unlocker.Trigger(null);
        Assert.Equal(["twoQuests"], announced);
    }

    [Fact]
    public void WithoutANumberItTakesAllThereAre()
    {
        var every = new QuestCompletedCountAchievementData().With("includingMainQuests", true).With("savedData", game.Save);
        game.Save.CompleteQuest(first, save: false);
        Assert.False(every.CanBeUnlocked());
        game.Save.CompleteQuest(second, save: false);
        Assert.True(every.CanBeUnlocked());
    }

    [Fact]
    public void AConditionOfTheStoryUnlocksOne()
    {
        var happened = false;
        StoryConditions.Instance.AnswerFor("lesson", key => happened && key == "p0g1");
        game.Enter(new TriggerOnStoryCondition().With("condition", "start + lesson p0g1"),
            new AchievementUnlocker().With("achievement", plain).With("achievementSavedData", save));
        StoryConditions.Instance.NotifyChange();
        Assert.Empty(announced);
        happened = true;
        StoryConditions.Instance.NotifyChange();
        Assert.Equal(["plain"], announced);
    }

    /// <summary>What the file of a slot lists before and after; the live state never changes.</summary>
    [Fact]
    public void EachOfTheGameCanBeReached()
    {
        var watched = File.ReadAllText(Path.Combine(ContentFolder.Find(), "templates/managers/achievements.xml"));
        var all = XDocument.Load(Path.Combine(ContentFolder.Find(), "assets/achievements.xml")).Root!.Elements().Select(static x => x.Attribute("key")?.Value)
            .OfType<string>();
        Assert.DoesNotContain(all, x => !watched.Contains($"\"achievements/{x}\""));
    }

    [Theory]
    [InlineData(null, "plain")]
    [InlineData("other plain", "other plain")]
    public void AFileCanBeGivenOne(string? before, string after)
    {
        if (before is not null) save.WriteData(QuestFixture.Slot, new() { K = before.Split(' ') });
        save.UnlockAchievementIfNeeded(QuestFixture.Slot, plain);
        Assert.Equal(after.Split(' '), save.ReadData(QuestFixture.Slot)!.K!);
        Assert.False(save.IsUnlocked(plain));
    }

    [Theory]
    [InlineData(null, ConsoleResult.MissingArgument, 0)]
    [InlineData("nothing", ConsoleResult.BadArgument, 0)]
    [InlineData("plain", ConsoleResult.Done, 1)]
    public void TheConsoleUnlocksThem(string? argument, int result, int unlocked)
    {
        var command = new UnlockAchievementCommand().With("savedData", save).With("achievements", all);
        Assert.Equal(result, command.Process(argument is null ? [] : [argument]));
        Assert.Equal(unlocked, announced.Count);
    }

    static T Named<T>(T achievement, string key) where T : AchievementData => achievement.With("key", key).With("title", GameText.FromText(key));
}
