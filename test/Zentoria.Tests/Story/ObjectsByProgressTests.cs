using Xunit;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Quests;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Story;

public sealed class ObjectsByProgressTests : IDisposable
{
    readonly Quest quest = QuestFixture.Quest("quest", "a", "b", "c");
    readonly SceneObject first = new("First");
    readonly SceneObject second = new("Second");
    readonly SceneObject other = new("Other");
    readonly QuestFixture game;

    public ObjectsByProgressTests() => game = new(quest);

    QuestObjective A => quest.GetObjective("a")!;
    QuestObjective B => quest.GetObjective("b")!;

    public void Dispose() => game.Dispose();

    /// <summary>Objectives done before the scene is entered, those done in it, and whether the object of afterwards is there.</summary>
    [Theory]
    [InlineData("", "", false, false)]
    [InlineData("", "a", true, false)]
    [InlineData("", "b a", true, true)]
    [InlineData("a b", "", true, true)]
    public void SwitchersShowBeforeAndAfter(string before, string then, bool afterOne, bool afterBoth)
    {
        Complete(before);
        var (one, both) = (new SceneObject("One"), new SceneObject("Both"));
        game.Enter(
            new ObjectSwitcherAccordingToObjectiveCompletion().With("notCompletedObject", first).With("completedObject", one)
                .With("questSavedData", game.Save).With("objective", A),
            new ObjectSwitcherAccordingToObjectivesCompletion().With("notCompletedObject", second).With("completedObject", both)
                .With("questSavedData", game.Save).With("objectives", new[] { A, B }).With("quest", quest));
        Complete(then);
        Assert.Equal((afterOne, !afterOne, afterBoth, !afterBoth), (one.Active, first.Active, both.Active, second.Active));
    }

    [Fact]
    public void OfSeveralObjectsOneIsThereAndSomeWaitForTheNextVisit()
    {
        Component Switcher() => new MultipleObjectsSwitcherAccordingToObjectiveCompletion().With("defaultActiveObject", other).With("questData", game.Save)
            .With("objectives",
                new ObjectAndObjective[] { new() { Objective = A, Object = first, DontTriggerFromListening = true },
                    new() { Objective = B, Object = second } });
        var scene = game.Enter(Switcher());
        Assert.Equal((false, false, true), (first.Active, second.Active, other.Active));
        Complete("a");
        Assert.True(other.Active);
        Complete("b");
        Assert.Equal((false, true, false), (first.Active, second.Active, other.Active));
        scene.DestroyNow();
        game.Enter(Switcher());
        Assert.Equal((true, false, false), (first.Active, second.Active, other.Active));
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("b", true)]
    [InlineData("b a", false)]
    public void TheFirstCompletedEntryDecides(string done, bool isThere)
    {
        var (paint, plain) = (new Material(), new Material());
        var scene = game.Enter(new SpriteRenderer(),
            new ObjectsSpawnerRelativeToObjectiveCompletion().With("objectsToSpawn", new[] { first, second }).With("defaultShowStatus", true)
                .With("questData", game.Save)
                .With("objectives", new ShowRelatedToObjective[] { new() { Objective = A }, new() { Objective = B, ShowOnCompleted = true } }),
            new ObjectSpawnerRelativeToQuestCompletion().With("objectToSpawn", other).With("questData", game.Save)
                .With("quests", new ShowRelatedToQuest[] { new() { Quest = quest, ShowOnCompleted = true } }),
            new RendererMaterialSwitcherRelativeToObjectiveCompletion().With("defaultMaterial", plain).With("savedData", game.Save)
                .With("objectives", new ObjectiveAndMaterial[] { new() { Objective = A, Material = paint } }));
        Complete(done);
        Assert.Equal((isThere, isThere, false), (first.Active, second.Active, other.Active));
        Assert.Same(done.Contains('a') ? paint : plain, scene.Get<SpriteRenderer>()!.Material);
        Complete("a b c");
        Assert.True(other.Active);
    }

    [Fact]
    public void TriggersFireOnceAndAfterTheirDelay()
    {
        var (one, all, ended, missing) = (new Bell(), new Bell(), new Bell(), new Bell());
        game.Enter(one, new TriggerAfterObjectiveCompletion().With("triggerDelaySec", 2.0).With("quest", quest).With("objective", A)
            .With("questSavedData", game.Save));
        game.Enter(all, new TriggerAfterObjectivesCompletion().With("questSavedData", game.Save)
            .With("objectives", new QuestAndObjective[] { new() { Quest = quest, Objective = A }, new() { Quest = quest, Objective = B } }));
        game.Enter(ended, new TriggerAfterQuestCompletion().With("quest", quest).With("savedData", game.Save));
        game.Enter(missing, new TriggerOnStartIfObjectiveNotCompleted().With("quest", quest).With("objective", A).With("questSavedData", game.Save));
        Assert.Equal(1, missing.Rings);

        Complete("a");
        game.Seconds(1.8);
        Assert.Equal((0, 0, 0), (one.Rings, all.Rings, ended.Rings));
        Complete("b");
        Assert.Equal((0, 1, 0), (one.Rings, all.Rings, ended.Rings));
        game.Seconds(.4);
        Complete("c");
        game.Seconds(3);
        Assert.Equal((1, 1, 1), (one.Rings, all.Rings, ended.Rings));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void WhatIsCompletedAlreadyFiresAtTheStartOrNever(bool atStart, int rings)
    {
        Complete("a b c");
        var bell = new Bell();
        game.Enter(bell, new TriggerAfterQuestCompletion().With("quest", quest).With("savedData", game.Save).With("triggerOnStartIfCompleted", atStart));
        Assert.Equal(rings, bell.Rings);
    }

    [Fact]
    public void ActionsMoveTheStoryUntilTheyHaveNoEffect()
    {
        var starter = new QuestStarter().With("quest", quest).With("questSaveData", game.Save);
        var one = new ObjectiveCompleter().With("quest", quest).With("objective", A).With("questSave", game.Save);
        var several = new ObjectivesCompleter().With("quest", quest).With("objectives", new[] { A, B }).With("questSave", game.Save);
        var whole = new QuestCompleter().With("quest", quest).With("questSave", game.Save);
        starter.Trigger(null);
        Assert.Same(A, game.Save.CurrentObjective.Value);
        one.Trigger(null);
        Assert.Equal((true, false, false), (one.HasNoEffect(), several.HasNoEffect(), whole.HasNoEffect()));
        several.Trigger(null);
        Assert.Equal((true, false), (several.HasNoEffect(), whole.HasNoEffect()));
        whole.Trigger(null);
        Assert.True(whole.HasNoEffect());
    }

    void Complete(string objectives)
    {
        foreach (var key in objectives.Split(' ', StringSplitOptions.RemoveEmptyEntries)) game.Complete(quest, key);
    }
}
