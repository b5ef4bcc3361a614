using R3;
using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Screens;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Interaction;

namespace Zentoria.Tests.Story;

public class SequenceTests
{
    /// <param name="only">Which ends count: "any", "played" or "skipped".</param>
    [Theory]
    [InlineData("any", "played", true)]
    [InlineData("any", "skipped", true)]
    [InlineData("any", "cancelled", false)]
    [InlineData("played", "skipped", false)]
    [InlineData("skipped", "skipped", true)]
    [InlineData("skipped", "played", false)]
    public void WhatFollowsASceneDependsOnHowItEnded(string only, string end, bool follows)
    {
        using var game = new TestGame();
        var counter = new Counter();
        var trigger = new SceneObject("Trigger");
        trigger.AddComponent(counter);
        trigger.AddComponent(
            new TriggerAfterActionSequence().With("actionSequenceTag", "A").With("dontTriggerIfSkiped", only == "played").With("triggerOnlyIfSkipped",
                only == "skipped"));
        game.App.Scenes.Active.Add(trigger);
        game.Frames(1);

        Play("B", end);
        Assert.Equal(0, counter.Count);
        Play("A", end);
        Assert.Equal(follows ? 1 : 0, counter.Count);

        void Play(string tag, string end)
        {
            var scene = new SceneObject(tag).AddComponent(new ActionSequenceStarter().With("tag", tag).With("cinemaMode", false));
            game.App.Scenes.Active.Add(scene.Object);
            scene.AddAction(new WaitAction(.5));
            scene.Trigger(null);
            if (end == "skipped") scene.SkipCurrentSequence();
            if (end == "cancelled") scene.Cancel();
            game.Seconds(1);
        }
    }

    /// <param name="steps">What each step does when it is its turn: "goes on", "waits", "ends" it all, "fails", or goes on "beside" the others.</param>
    /// <param name="expected">What is asked of the steps, by number.</param>
    [Theory]
    [InlineData("goes on, goes on, goes on", "", "1 2 3", false, false)]
    [InlineData("beside, goes on", "", "1 2", false, false)]
    [InlineData("goes on, waits, goes on, goes on", "skip", "1 2 skip3 skip4", false, true)]
    [InlineData("waits, goes on, goes on", "cancel", "1 cancel2 skip2 cancel3 skip3", true, false)]
    [InlineData("waits, goes on", "destroy", "1 cancel2 skip2", true, false)]
    [InlineData("goes on, ends, goes on", "", "1 2", false, false)]
    [InlineData("fails, goes on", "", "1 cancel2 skip2", true, true)]
    public void StepsThatWereNotPlayedArePutIntoTheirEnd(string steps, string then, string expected, bool isCanceled, bool isSkipped)
    {
        using var game = new TestGame();
        if (steps.Contains("fails")) Faults.Expect("ended early");
        var asked = new List<string>();
        var ends = new List<(bool, bool)>();
        using var _ = ActionSequenceEvents.Instance.OnActionSequenceFinished.Subscribe(x => ends.Add((x.Canceled, x.Sequence.LastSequenceWasSkipped)));
        var scene = new SceneObject("Scene").AddComponent(new ActionSequenceStarter().With("cinemaMode", false));
        game.App.Scenes.Active.Add(scene.Object);
        foreach (var (index, step) in steps.Split(", ").Index()) scene.AddAction(new Step(index + 1, step, asked));
        scene.Trigger(null);
        if (then == "skip") scene.SkipCurrentSequence();
        if (then == "cancel") scene.Cancel();
        if (then == "destroy") scene.Object.DestroyNow();
        Assert.Equal(expected, string.Join(' ', asked));
        Assert.Equal([(isCanceled, isSkipped)], ends);
        Assert.False(ActionSequenceEvents.Instance.ShouldPreventPlayerMovementInput);
    }

    /// <summary>The key can be pressed until the bars are gone.</summary>
    [Fact]
    public void ASceneEndsOnceHoweverOftenItIsSkipped()
    {
        using var game = new TestGame();
        var ends = 0;
        using var _ = ActionSequenceEvents.Instance.OnActionSequenceFinished.Subscribe(_ => ends++);
        var scene = new SceneObject("Scene").AddComponent(new ActionSequenceStarter());
        game.App.Scenes.Active.Add(scene.Object);
        scene.AddAction(new WaitAction(60));
        scene.Trigger(null);
        for (var i = 0; i < 3; i++)
        {
            scene.SkipCurrentSequence();
            game.Frames(2);
        }
        game.Seconds(1);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void AKeySkipsASceneAndOpensNothing()
    {
        using var game = new TestGame("takamatsuGuesthouse");
        game.Until(() => game.FindOrNone("Skip") is not null);
        game.Seconds(.2);
        game.Tap(Key.Tab);
        game.Until(() => game.Get<Interactor>("Player").Enabled.Value, 3);
        Assert.True(StoryConditions.Instance.IsTrue(["heard", "nobodyAnswers"]));
        Assert.True(Asset<UIScreenStack>("screens/stack").IsEmpty);
        Assert.Null(game.FindOrNone("Skip"));
    }

    sealed class Step(int number, string does, List<string> asked) : BaseAction
    {
        public override Observable<Unit> PerformAction(BaseAction? previousAction)
        {
            asked.Add($"{number}");
            RunInParallel = does == "beside";
            return does switch
            {
                "waits" or "beside" => Observable.Never<Unit>(),
                "ends" => Observable.Empty<Unit>(),
                "fails" => throw new InvalidOperationException("It fails."),
                _ => Observable.Return(Unit.Default),
            };
        }

        public override void SkipAction() => asked.Add($"skip{number}");

        public override void OnCancel() => asked.Add($"cancel{number}");
    }

    sealed class Counter : TriggerableAction
    {
        public int Count { get; private set; }

        public override void Trigger(SceneObject? source) => Count++;
    }
}
