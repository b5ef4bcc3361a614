using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Save.Storage;
using Zentoria.Story.Quests;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Story;

public sealed class QuestProgressTests : IDisposable
{
    const string slot = "main";

    readonly App app = new();
    readonly Quest main = Quest("main", "a", "b", "c");
    readonly Quest optional = Quest("optional", isOptional: true, "only");
    readonly Quest later = Quest("later", "first", "a");
    readonly QuestArrayDataHolder all = new();
    readonly QuestSaveDataHolder save;
    readonly List<string> events = [];

    public QuestProgressTests()
    {
        app.AddTestServices();
        SaveStorage.Current.CreateSaveSlot(slot);
        all.SetValue([main, optional, later]);
        save = Holder();
        save.Load(slot);
        save.OnQuestStarted.Subscribe(x => events.Add($"start {x.Key}"));
        save.OnQuestCompleted.Subscribe(x => events.Add($"end {x.Key}"));
        save.OnObjectiveCompleted.Subscribe(x => events.Add($"done {x.Objective.Key}"));
        save.IsSaving.Where(static x => x).Subscribe(_ => events.Add("write"));
    }

    public void Dispose() => app.Dispose();

    QuestSaveDataHolder Holder() => new QuestSaveDataHolder().With("saveFileName", "quests").With("gameQuestList", all);

    static Quest Quest(string key, params string[] objectives) => Quest(key, false, objectives);

    static Quest Quest(string key, bool isOptional, params string[] objectives) => new(key, isOptional, GameText.FromText(key), GameText.FromText(""),
        Array.ConvertAll(objectives, static x => new QuestObjective(x, GameText.FromText($"Do {x}"), null)));

    void Complete(Quest quest, string objective, bool follow = true) => save.CompleteObjective(quest, quest.GetObjective(objective)!, follow);

    [Fact]
    public void TheOnlyObjectiveOfANewQuestStartsAndEndsIt()
    {
        Complete(optional, "only");
        Assert.Equal(["start optional", "write", "end optional", "done only", "write"], events);
        Assert.Null(save.CurrentQuest.Value);
        Assert.Null(save.CurrentObjective.Value);

        events.Clear();
        Complete(optional, "only");
        save.StartQuest(optional, autoSwitchToQuest: true);
        save.CompleteQuest(optional, save: true);
        Assert.Empty(events);
    }

    [Fact]
    public void TheMainQuestThatBeganLastIsFollowed()
    {
        save.StartQuest(main, autoSwitchToQuest: false);
        Assert.Null(save.GetCurrentQuest());
        save.StartQuest(optional, autoSwitchToQuest: true);
        save.StartQuest(later, autoSwitchToQuest: false);
        Assert.Same(optional, save.GetCurrentQuest());
        save.SetCurrentQuestAuto();
        Assert.Same(later, save.GetCurrentQuest());
        save.CompleteQuest(later, save: false);
        Assert.Same(main, save.GetCurrentQuest());
        Assert.Equal("a", save.CurrentObjective.Value!.Key);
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
        var quest = Quest("branching", "a", "hidden", "b", "c", "d");
        quest.GetObjective("hidden")!.With("hiddenObjective", true);
        quest.GetObjective("d")!.With("dependsOnPreviousObjectives", false).With("dependsOnObjective", new Optional<QuestObjective>(quest.GetObjective("a")!));
        all.SetValue([quest]);
        foreach (var key in done.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Complete(quest, key);
        Assert.Equal(next, save.GetCurrentObjectiveFromQuest(quest)?.Key);
        Assert.Equal(next is null, save.IsQuestCompleted(quest));
    }

    [Fact]
    public void WhoWatchesTheRunningQuestSeesItsProgress()
    {
        save.StartQuest(main, autoSwitchToQuest: true);
        var before = save.CurrentQuest.Value!;
        Complete(main, "b", follow: false);
        Assert.False(before.IsObjectiveCompleted("b"));
        Assert.True(save.CurrentQuest.Value!.IsObjectiveCompleted("b"));
        Assert.Same(save.CurrentQuest.Value, save.NotCompletedQuests.Single());
    }

    [Fact]
    public void ProgressOutlivesTheGameAndSoDoQuestsItNoLongerHas()
    {
        save.WriteData(slot, new() { C = ["gone", "optional", "optional"], R = [new() { K = "main", O = ["a"] }, new() { K = "lost" }] });
        save.Load(slot);
        Assert.Equal("b", save.CurrentObjective.Value!.Key);
        Assert.Equal([null, main], save.GetCurrentQuests());
        Assert.Equal([optional, optional, null], save.GetCompletedQuests());
        Assert.Equal((0, 0, 2), (save.GetCompletedQuestsCount(false, false), save.GetCompletedQuestsCount(true, false), save.GetCompletedQuestsCount(true, true)));

        Complete(main, "b");
        var record = Holder().ReadData(slot)!;
        Assert.Equal(["gone", "optional"], record.C!);
        Assert.Equal(["main", "lost"], record.R!.Select(static x => x.K));
        Assert.Equal(["a", "b"], record.R![0].O!);
    }

    [Fact]
    public void AnObjectiveOfNoQuestIsNotCompleted()
    {
        Assert.False(save.IsObjectiveCompleted(new QuestObjective()));
        Complete(main, "a");
        Assert.True(save.IsObjectiveCompleted(main.GetObjective("a")!));
        Assert.False(save.IsObjectiveCompleted(later.GetObjective("a")!));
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
        command.With("gameQuestList", all).With("savedQuest", save);
        Assert.Equal(result, command.Process(argument == "" ? [] : [argument]));
        Assert.Equal(expected, string.Join(", ", events.Where(static x => x != "write")));
    }

    [Fact]
    public void CurrentMeansWhatThePlayerFollows()
    {
        save.StartQuest(later, autoSwitchToQuest: true);
        new CompleteObjectiveCommand().With("gameQuestList", all).With("savedQuest", save).Process(["current"]);
        Assert.Equal("a", save.CurrentObjective.Value!.Key);
        new CompleteQuestCommand().With("gameQuestList", all).With("savedQuest", save).Process(["current"]);
        Assert.True(save.IsQuestCompleted(later));
    }
}
