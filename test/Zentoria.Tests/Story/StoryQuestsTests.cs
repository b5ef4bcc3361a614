using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Badges;
using Zentoria.Interface.Features;
using Zentoria.Interface.SceneLoading;
using Zentoria.Save.Manager;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;

namespace Zentoria.Tests.Story;

/// <summary>The quests of the game itself.</summary>
public sealed class StoryQuestsTests : IDisposable
{
    readonly TestGame game = new("takamatsu");

    public StoryQuestsTests()
    {
        SaveManager.Instance!.StartNewGame();
        game.Until(() => Save.IsInitialized() && Save.CurrentQuest.Value is not null);
    }

    static QuestSaveDataHolder Save => Get<QuestSaveDataHolder>("saves/quests");

    public void Dispose() => game.Dispose();

    static T Get<T>(string path) where T : Engine.Core.DataAsset => Asset<T>(path);

    static void Finish(params string[] lessons)
    {
        foreach (var lesson in lessons) Get<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Get<LessonData>("lessons/" + lesson), save: true);
    }

    static bool IsTrue(params string[] condition) => StoryConditions.Instance.IsTrue(condition);

    [Fact]
    public void LessonsAndTalksLeadFromOneMainQuestToTheNext()
    {
        Assert.Equal("windowWords", Save.CurrentObjective.Value!.Key);
        Assert.True(IsTrue("begun", "windowWords"));
        Finish("p0g1", "p0g2", "waTopic");
        Assert.Equal("chooseMeal", Save.CurrentObjective.Value!.Key);
        Assert.True(IsTrue("done", "windowWords"));
        Assert.False(IsTrue("until", "trolleyWords"));

        StoryStarts.Instance.Start(["done", "chooseMeal"]);
        StoryStarts.Instance.Start(["done", "sitDown"]);
        Assert.Equal("lostLuggage", Save.GetCurrentQuest()!.Key);
        // A talk ends this one, not its lessons.
        Finish("p0g3", "dakuten");
        Assert.Equal("passport", Save.CurrentObjective.Value!.Key);
    }

    [Fact]
    public void ATaskOfWordsSaysWhoHasTheNextOnesAndWhatIsLeft()
    {
        var manners = Get<Quest>("quests/book/ritsurin").GetObjective("cityManners")!;
        Assert.Contains("トメ", manners.WithWhom, StringComparison.Ordinal);
        Assert.Matches(@"\(0/\d+ words, 2 grammar lessons\)$", manners.GetDescription());
        Get<LessonsSavedDataHolder>("saves/lessons").SaveLessonProgress(Get<LessonData>("lessons/p1g4"), 4, 15);
        Assert.Matches(@"\(0/\d+ words, lesson begun\)$", manners.GetDescription());
        Assert.Contains("where you stopped", manners.GetHint(), StringComparison.Ordinal);

        Finish("p1g4");
        foreach (var word in Get<JapaneseWordDictionary>("dictionary/words").GetAllWordsFromPrefecture(1, [4]))
            Get<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word.Key, save: false);
        Assert.EndsWith(" (2 grammar lessons)", manners.GetDescription(), StringComparison.Ordinal);
        Finish("smallKana");
        Assert.EndsWith(" (1 grammar lesson)", manners.GetDescription(), StringComparison.Ordinal);
        Assert.Contains("玉子", manners.GetHint(), StringComparison.Ordinal);
    }

    /// <summary>A number that is full stands beside what is still missing.</summary>
    [Fact]
    public void NoTaskCountsToItsEndAndStaysOpen()
    {
        var (book, words) = (Get<QuestBook>("quests/book"), Get<JapaneseWordDictionary>("dictionary/words"));
        foreach (var word in words.GetValues()) Get<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word.Key, save: false);
        var tasks = book.Quests.SelectMany(static x => x.GetObjectives()).Where(x => book.PlanOf(x)!.EndsWhen is [["lesson", ..], ..]).ToArray();
        Assert.True(tasks.Length > 60);
        var faults = new List<string>();
        foreach (var task in tasks)
        {
            foreach (var lesson in book.PlanOf(task)!.EndsWhen.Where(static x => x[0] == "lesson").Reverse())
            {
                if (Regex.IsMatch(task.GetDescription(), @"\((\d+)/\1\b")) faults.Add($"{task.Key}, without {lesson[1]}: {task.GetDescription()}");
                Finish(lesson[1]);
            }
        }
        Assert.Equal("", string.Join("\n", faults));
    }

    /// <summary>One that does not count yet is not posted either.</summary>
    [Theory]
    [InlineData("okayama", 0, "acrossTheStreet")]
    [InlineData("okayama", 1, "writeCard")]
    [InlineData("okayama", 2, "spareCard")]
    [InlineData("tottori", 0, "boxCoffee")]
    [InlineData("tottori", 1, "boxCoffee")]
    [InlineData("tottori", 2, "writeCard")]
    public void EachCardHomeHasItsTurn(string place, int written, string talk)
    {
        StoryStarts.Instance.Start(["quest", "cardsHome"]);
        StoryStarts.Instance.Start(["item", "blankCard"]);
        foreach (var card in Journey.StepsOf("cardsHome").Take(written)) Journey.Do(card);
        Assert.Equal(talk, Get<TalkBook>("talks").PlaceCalled(place)!.Block("look", "postBox")!.LineNow!.Talk);
    }

    /// <summary>Where one has to look around, or to several people, nobody is named.</summary>
    [Theory]
    [InlineData("firstRoom/houseExam", "一夫")]
    [InlineData("firstRoom/oneBowl", "玉子")]
    [InlineData("castle/tribute", "とのさま")]
    [InlineData("castle/emptyBed", null)]
    [InlineData("roadKibitsu/threePictures", null)]
    [InlineData("ritsurin/rowAcross", null)]
    [InlineData("lastEgg/findEgg", null)]
    [InlineData("lostLuggage/manWithSign", null)]
    [InlineData("tottori/nightTrainGuest", null)]
    public void ATaskNamesWhomeverItIsAbout(string task, string? name)
    {
        var who = Get<QuestBook>("quests/book").WhomToAsk(Get<QuestObjective>("quests/book/" + task));
        if (name is null) Assert.Null(who);
        else Assert.Contains(name, who, StringComparison.Ordinal);
    }

    [Fact]
    public void OnceItsSideQuestHasBegunATaskSpeaksOfTheNextStepAndStaysWhileSomethingIsBroughtToSomebody()
    {
        var (book, task) = (Get<QuestBook>("quests/book"), Get<QuestObjective>("quests/book/ritsurin/eggForTamako"));
        Assert.Same(task, book.StepOf(task, Save));

        Get<SceneTagSaveData>("saves/scene").UpdateSceneTag("takamatsu", save: false);
        foreach (var done in Get<Quest>("quests/book/ritsurin").GetObjectives().TakeWhile(static x => x.Key != "eggForTamako"))
            Save.CompleteObjective(Get<Quest>("quests/book/ritsurin"), done, autoSwitchToQuest: true);
        StoryStarts.Instance.Start(["quest", "lastEgg"]);
        Assert.Equal("findEgg", Step());
        Assert.False(Save.GetCurrentQuest()!.IsOptional);
        Assert.True(book.IsPartOfMainQuest(Get<Quest>("quests/book/lastEgg"), Save));

        StoryStarts.Instance.Start(["item", "egg"]);
        StoryStarts.Instance.Start(["done", "findEgg"]);
        StoryStarts.Instance.Start(["quest", "ninjaShow"]);
        Assert.Equal("giveEgg", Step());

        string Step() => book.StepOf(Save.CurrentObjective.Value!, Save).Key;
    }

    /// <summary>Also where the main story goes on meanwhile.</summary>
    [Fact]
    public void APresentOnItsWayStaysTheTaskUntilItIsHandedOver()
    {
        Get<SceneTagSaveData>("saves/scene").UpdateSceneTag("takamatsu", save: false);
        var main = Get<Quest>("quests/book/ritsurin");
        foreach (var done in main.GetObjectives().TakeWhile(static x => x.Key != "cardHome")) Save.CompleteObjective(main, done, autoSwitchToQuest: true);
        StoryStarts.Instance.Start(["quest", "lastEgg"]);
        StoryStarts.Instance.Start(["item", "egg"]);
        StoryStarts.Instance.Start(["done", "findEgg"]);
        StoryStarts.Instance.Start(["done", "fromKagawa"]);
        Assert.True(IsTrue("done", "cardHome"));
        Assert.Equal("giveEgg", Save.CurrentObjective.Value!.Key);
        Finish("p1g9", "katakana", "aruIru");
        Assert.Equal("giveEgg", Get<QuestBook>("quests/book").StepOf(Save.CurrentObjective.Value!, Save).Key);
        StoryStarts.Instance.Start(["done", "giveEgg"]);
        Assert.False(Save.GetCurrentQuest()!.IsOptional);
    }

    [Fact]
    public void ATaskInAnotherPlaceNamesIt()
    {
        game.Seconds(1);
        Assert.Equal("The night flight", game.Get<Text>("Elsewhere/Place/Name").Value);
        Get<SceneTagSaveData>("saves/scene").UpdateSceneTag("takamatsu", save: false);
        StoryStarts.Instance.Start(["quest", "ninjaShow"]);
        Assert.Equal("invite", Save.CurrentObjective.Value!.Key);
        Assert.Null(game.FindOrNone("Elsewhere/Place"));
    }

    [Fact]
    public void ASideQuestThatGoesOnElsewhereLeavesTheMainTaskInSight()
    {
        var task = Save.CurrentObjective.Value;
        Get<SceneTagSaveData>("saves/scene").UpdateSceneTag("ritsurin", save: false);
        StoryStarts.Instance.Start(["quest", "quietGarden"]);
        Assert.Equal("listen", Save.CurrentObjective.Value!.Key);
        StoryStarts.Instance.Start(["done", "listen"]);
        Assert.Same(task, Save.CurrentObjective.Value);
    }

    /// <summary>Wherever it begins: some lead to several places, and nothing points to those.</summary>
    [Fact]
    public void OnlyASideQuestThatGoesOnHereHidesTheMainTask()
    {
        var (book, faults) = (Get<QuestBook>("quests/book"), new List<string>());
        foreach (var quest in book.Quests.Where(static x => x.IsOptional))
        {
            Get<SceneTagSaveData>("saves/scene").UpdateSceneTag("dunes", save: false);
            StoryStarts.Instance.Start(["quest", quest.Key]);
            if (Save.GetCurrentQuest()!.IsOptional && book.PlaceOf(Save.CurrentObjective.Value!) != "dunes") faults.Add(quest.Key);
            Save.SetCurrentQuestAuto();
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void ATinFoundOnTheWayLeavesTheMainTaskInSight()
    {
        var task = Save.CurrentObjective.Value;
        StoryStarts.Instance.Start(["secret", "tin02"]);
        game.Until(() => IsTrue("done", "firstTin"));
        Assert.Same(task, Save.CurrentObjective.Value);
        Assert.False(Save.GetCurrentQuest()!.IsOptional);
    }

    [Fact]
    public void ATalkOpensAFeatureAndThePlayerHearsOfIt()
    {
        Assert.False(IsTrue("feature", "focusTest"));
        Assert.True(IsTrue("until", "focusTest"));
        StoryStarts.Instance.Start(["feature", "focusTest"]);
        Assert.True(IsTrue("feature", "focusTest"));
        Assert.True(FeaturesUnlockedAccessor.Instance!.IsUnlocked("focusTest"));
        Assert.Equal(1, Get<SimpleBadgeData>("badges/focusTest").Property.Value);
        game.Until(() => game.App.Scenes.Active.Path == "introduction" && game.IsShown);
        SceneLoader.Instance!.LoadScene("takamatsu", LoadingType.Fading, SceneLoadMode.Single, transitionIn: true, transitionOut: true);
        game.Until(() => game.FindOrNone("Slip/Words")?.Get<Text>()!.Value == "You can now use: focus tests");
    }

    [Fact]
    public void SomeObjectivesTakeSeveralTalks()
    {
        var heard = Get<HeardTalksSavedDataHolder>("saves/heardTalks");
        Get<SceneTagSaveData>("saves/scene").UpdateSceneTag("takamatsu", save: false);
        StoryStarts.Instance.Start(["quest", "ninjaShow"]);
        foreach (var talk in new[] { "tamakoComes", "tamakoComes", "fishComes", "midoriComes" })
        {
            Assert.False(IsTrue("done", "invite"));
            heard.Add("takamatsu/" + talk);
            StoryStarts.Instance.Start(["done", "invite", "1/3"]);
        }
        Assert.True(IsTrue("done", "invite"));
    }

    /// <summary>Does what each objective asks for, as the talks and the list of quests have it.</summary>
    [Fact]
    public void TheMainStoryCanBePlayedToItsEnd()
    {
        // What the player does with his hands ends these.
        string[] puzzles = ["lightTheCanal", "upperGallery"];
        var talks = Get<TalkBook>("talks").Places.SelectMany(static place => place.Blocks.Select(x => (Place: place.Key, Talk: x))).ToLookup(
            static x => x.Talk.Starts.FirstOrDefault(static y => y[0] == "done")?[1]);
        var happened = new HashSet<string>();
        foreach (var kind in new[] { "won", "gave" }) StoryConditions.Instance.AnswerFor(kind, happened.Contains);

        var played = new List<string>();
        while (Save.CurrentObjective.Value is { } objective && Save.GetCurrentQuest() is { IsOptional: false } quest)
        {
            if (played.LastOrDefault() != quest.Key) played.Add(quest.Key);
            if (puzzles.Contains(objective.Key)) Save.CompleteObjective(quest, objective, true);
            foreach (var (place, talk) in talks[objective.Key])
            {
                Get<HeardTalksSavedDataHolder>("saves/heardTalks").Add($"{place}/{talk.Key}");
                StoryStarts.Instance.Start(talk.Starts.First(static x => x[0] == "done"));
            }
            foreach (var condition in Get<QuestBook>("quests/book").PlanOf(objective)!.EndsWhen)
            {
                if (condition[0] == "lesson") Finish(condition[1]);
                else if (condition[0] == "heard") Get<HeardTalksSavedDataHolder>("saves/heardTalks").Add(condition[1]);
                else if (condition[0] == "done") StoryStarts.Instance.Start(condition);
                else happened.Add(string.Join(' ', condition.Skip(1)));
            }
            StoryConditions.Instance.NotifyChange();
            Assert.True(Save.IsObjectiveCompleted(objective), $"Nothing ends {objective} of {quest.Key}.");
        }
        Assert.Equal(Get<QuestArrayDataHolder>("quests/all").Value.Where(static x => !x.IsOptional).Select(static x => x.Key), played);
        Assert.True(IsTrue("feature", "bossChallenge"));
    }

    [Fact]
    public void EveryQuestCanBeReadAndShowsItsProgress()
    {
        var quests = Get<QuestArrayDataHolder>("quests/all").Value;
        Assert.Equal(["planeToJapan", "lostLuggage", "firstRoom"], quests.Take(3).Select(static x => x.Key));
        Assert.All(quests.SelectMany(static x => x.GetObjectives()), static x => Assert.NotEqual("", x.GetBaseDescription().ToString()));
        var words = Get<QuestObjective>("quests/book/ritsurin/pierWords");
        Assert.Matches(@" \(0/\d\d+ words, 1 grammar lesson\)$", words.GetDescription());
        Assert.EndsWith(" ", Get<QuestObjective>("quests/book/ritsurin/showPhoto").GetDescription());
    }
}
