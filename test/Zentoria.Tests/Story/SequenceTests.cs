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
        trigger.AddComponent(new TriggerAfterActionSequence().With("actionSequenceTag", "A").With("dontTriggerIfSkiped", only == "played").With("triggerOnlyIfSkipped", only == "skipped"));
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

    sealed class Counter : TriggerableAction
    {
        public int Count { get; private set; }

        public override void Trigger(SceneObject? source) => Count++;
    }
}
