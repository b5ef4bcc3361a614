using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Story.Quests;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Console;

namespace Zentoria.Tests.Story;

public sealed class QuestProgressTests : IDisposable
{
    readonly Quest main = QuestFixture.Quest("main", "a", "b", "c");
    readonly Quest optional = QuestFixture.Quest("optional", isOptional: true, "only");
    readonly Quest later = QuestFixture.Quest("later", "first", "a");
    readonly QuestFixture game;
    readonly List<string> events = [];

    public QuestProgressTests()
    {
        game = new(main, optional, later);
        Save.OnQuestStarted.Subscribe(x => events.Add($"start {x.Key}"));
        Save.OnQuestCompleted.Subscribe(x => events.Add($"end {x.Key}"));
        Save.OnObjectiveCompleted.Subscribe(x => events.Add($"done {x.Objective.Key}"));
        Save.IsSaving.Where(static x => x).Subscribe(_ => events.Add("write"));
    }

    QuestSaveDataHolder Save => game.Save;

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheOnlyObjectiveOfANewQuestStartsAndEndsIt()
    {
        game.Complete(optional, "only");
        Assert.Equal(["start optional", "write", "end optional", "done only", "write"], events);
        Assert.Null(Save.CurrentQuest.Value);
        Assert.Null(Save.CurrentObjective.Value);

        events.Clear();
        game.Complete(optional, "only");
        Save.StartQuest(optional, autoSwitchToQuest: true);
        Save.CompleteQuest(optional, save: true);
        Assert.Empty(events);
    }

    [Fact]
    public void TheMainQuestThatBeganLastIsFollowed()
    {
        Save.StartQuest(main, autoSwitchToQuest: false);
        Assert.Null(Save.GetCurrentQuest());
        Save.StartQuest(optional, autoSwitchToQuest: true);
        Save.StartQuest(later, autoSwitchToQuest: false);
        Assert.Same(optional, Save.GetCurrentQuest());
        Save.SetCurrentQuestAuto();
        Assert.Same(later, Save.GetCurrentQuest());
        Save.CompleteQuest(later, save: false);
        Assert.Same(main, Save.GetCurrentQuest());
        Assert.Equal("a", Save.CurrentObjective.Value!.Key);
    }

    /// <summary>Done objectives, then the one that is next.</summary>
    [Theory]
    [InlineData("", "a")]
    [InlineData("a", "d")]
    [InlineData("a hidden", "b")]
    [InlineData("a hidden b", "c")]
    [InlineData("a hidden b c", "d")]
    [InlineData("a hidden b c d", null)]
    public void WhatIsNextDependsOnWhatIsDone(string done, string? next)
    {
        var quest = QuestFixture.Quest("branching", "a", "hidden", "b", "c", "d");
        quest.GetObjective("hidden")!.With("hiddenObjective", true);
        quest.GetObjective("d")!.With("dependsOnPreviousObjectives", false).With("dependsOnObjective", new Optional<QuestObjective>(quest.GetObjective("a")!));
        game.All.SetValue([quest]);
        foreach (var key in done.Split(' ', StringSplitOptions.RemoveEmptyEntries)) game.Complete(quest, key);
        Assert.Equal(next, Save.GetCurrentObjectiveFromQuest(quest)?.Key);
        Assert.Equal(next is null, Save.IsQuestCompleted(quest));
    }

    [Fact]
    public void WhoWatchesTheRunningQuestSeesItsProgress()
    {
        Save.StartQuest(main, autoSwitchToQuest: true);
        var before = Save.CurrentQuest.Value!;
        game.Complete(main, "b", follow: false);
        Assert.False(before.IsObjectiveCompleted("b"));
        Assert.True(Save.CurrentQuest.Value!.IsObjectiveCompleted("b"));
        Assert.Same(Save.CurrentQuest.Value, Save.NotCompletedQuests.Single());
    }

    [Fact]
    public void ProgressOutlivesTheGameAndSoDoQuestsItNoLongerHas()
    {
        Save.WriteData(QuestFixture.Slot, new() { C = ["gone", "optional", "optional"], R = [new() { K = "main", O = ["a"] }, new() { K = "lost" }] });
        Save.Load(QuestFixture.Slot);
        Assert.Equal("b", Save.CurrentObjective.Value!.Key);
        Assert.Equal([null, main], Save.GetCurrentQuests());
        Assert.Equal([optional, optional, null], Save.GetCompletedQuests());
        Assert.Equal((0, 0, 2),
            (Save.GetCompletedQuestsCount(false, false), Save.GetCompletedQuestsCount(true, false), Save.GetCompletedQuestsCount(true, true)));

        game.Complete(main, "b");
        var record = game.NewHolder().ReadData(QuestFixture.Slot)!;
        Assert.Equal(["gone", "optional"], record.C!);
        Assert.Equal(["main", "lost"], record.R!.Select(static x => x.K));
        Assert.Equal(["a", "b"], record.R![0].O!);
    }

    [Fact]
    public void AnObjectiveOfNoQuestIsNotCompleted()
    {
        Assert.False(Save.IsObjectiveCompleted(new QuestObjective()));
        game.Complete(main, "a");
        Assert.True(Save.IsObjectiveCompleted(main.GetObjective("a")!));
        Assert.False(Save.IsObjectiveCompleted(later.GetObjective("a")!));
    }

    [Theory]
    [InlineData("startQuest", "", ConsoleResult.MissingArgument, "")]
    [InlineData("startQuest", "-list", ConsoleResult.Done, "")]
    [InlineData("startQuest", "nothing", ConsoleResult.BadArgument, "")]
    [InlineData("startQuest", "all", ConsoleResult.Done, "start main, start optional, start later")]
    [InlineData("completeQuest", "", ConsoleResult.MissingArgument, "")]
    [InlineData("completeQuest", "current", ConsoleResult.BadArgument, "")]
    [InlineData("completeQuest", "optional", ConsoleResult.Done, "start optional, end optional, done only")]
    [InlineData("completeObjective", "", ConsoleResult.MissingArgument, "")]
    [InlineData("completeObjective", "current", ConsoleResult.BadArgument, "")]
    [InlineData("completeObjective", "-list", ConsoleResult.Done, "")]
    [InlineData("completeObjective", "a", ConsoleResult.Done, "start main, done a")]
    public void TheConsoleMovesTheStory(string word, string argument, int result, string expected)
    {
        ConsoleCommand command = word switch
        {
            "startQuest" => new StartQuestCommand(),
            "completeQuest" => new CompleteQuestCommand(),
            _ => new CompleteObjectiveCommand(),
        };
        command.With("gameQuestList", game.All).With("savedQuest", Save);
        Assert.Equal(result, command.Process(argument == "" ? [] : [argument]));
        Assert.Equal(expected, string.Join(", ", events.Where(static x => x != "write")));
    }

    [Fact]
    public void CurrentMeansWhatThePlayerFollows()
    {
        Save.StartQuest(later, autoSwitchToQuest: true);
        new CompleteObjectiveCommand().With("gameQuestList", game.All).With("savedQuest", Save).Process(["current"]);
        Assert.Equal("a", Save.CurrentObjective.Value!.Key);
        new CompleteQuestCommand().With("gameQuestList", game.All).With("savedQuest", Save).Process(["current"]);
        Assert.True(Save.IsQuestCompleted(later));
    }
}
