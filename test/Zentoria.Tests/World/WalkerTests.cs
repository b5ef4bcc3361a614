using R3;
using SkiaSharp;
using System.Numerics;
using Xunit;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Following;
using Zentoria.World.Interaction;
using Zentoria.World.Plays;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

/// <summary>People on empty ground.</summary>
public sealed class WalkerTests : IDisposable
{
    readonly TestGame game = new("empty");

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(2, 0)]
    [InlineData(-1.3f, .7f)]
    [InlineData(0, .01f)]
    [InlineData(0, 0)]
    public void AWalkEndsWhereItWasMeantTo(float x, float y)
    {
        var walker = Person(Vector2.One);
        var hasArrived = false;
        walker.Walk(new Vector2(x, y), speedFactor: 1).Subscribe(_ => hasArrived = true);
        game.Until(() => hasArrived, 2);
        AssertAt(Vector2.One + new Vector2(x, y), walker);
        game.Seconds(.5);
        AssertAt(Vector2.One + new Vector2(x, y), walker);
    }

    [Fact]
    public void WhoIsStoppedHasNoFurtherToGo()
    {
        var walker = Person(Vector2.Zero);
        var hasEnded = false;
        walker.WalkTo(new Vector2(50, 0), speedFactor: 1).Subscribe(_ => hasEnded = true);
        game.Seconds(.5);
        Assert.False(hasEnded);
        walker.Stop();
        Assert.True(hasEnded);
        var place = walker.GetPosition();
        game.Seconds(.5);
        AssertAt(place, walker);
    }

    [Fact]
    public void WhoIsThereAlreadyDoesNotComeBackFromElsewhere()
    {
        var walker = Person(Vector2.One);
        walker.WalkTo(Vector2.One, speedFactor: 1);
        walker.Transform.Position = new Vector3(9, 9, 0);
        game.Seconds(.5);
        AssertAt(new Vector2(9), walker);
    }

    /// <summary>A fast player on a slow machine: a step of theirs is longer than the place behind them is wide.</summary>
    [Fact]
    public void WhoeverFollowsComesToRest()
    {
        const double slowFrame = 1 / 30.0;
        var (leader, follower) = (Person(Vector2.Zero), Person(new Vector2(-3, 0)));
        follower.Get<TargetFollowWalkerAI>()!.FollowTarget(leader.Object);
        for (var way = 1f; way < 1.4f; way += .05f)
        {
            leader.WalkTo(leader.GetPosition() + new Vector2(way, 0), speedFactor: 3.5f);
            for (var i = 0; i < 45; i++) game.App.RunFrame(slowFrame);
            Assert.False(follower.Get<DirectionDataContainer>()!.IsMoving.Value, $"It still walks after {way}, at {follower.GetPosition()}.");
        }
    }

    /// <summary>A scene begins, or the player speaks to them.</summary>
    [Fact]
    public void ACompanionHeldBackInTheMiddleOfAStepStandsStill()
    {
        foreach (var holdBack in (Action<TargetFollowWalkerAI>[])[static x => x.PauseFollowing(), static x => x.IsSpokenTo = true])
        {
            var (leader, follower) = (Person(Vector2.Zero), Person(new Vector2(-1, 0)));
            follower.Get<TargetFollowWalkerAI>()!.FollowTarget(leader.Object);
            leader.WalkTo(new Vector2(5, 0), speedFactor: 1);
            var direction = follower.Get<DirectionDataContainer>()!;
            game.Until(() => direction.IsMoving.Value);
            holdBack(follower.Get<TargetFollowWalkerAI>()!);
            game.Frames(3);
            Assert.False(direction.IsMoving.Value);
        }
    }

    /// <summary>Importance counts first, then what one looks at, then what is near. One looks down.</summary>
    [Theory]
    [InlineData(0, 0, -1, 0, 0, .5f, "first")]
    [InlineData(0, 0, -1, 1, 0, .5f, "second")]
    [InlineData(0, 0, -1, 0, 0, -.5f, "second")]
    public void OneMeansTheMostImportantThingInReach(int firstPriority, float firstX, float firstY, int secondPriority, float secondX,
        float secondY, string meant)
    {
        var player = Asset<Template>("world/player").Build();
        game.App.Scenes.Active.Add(player);
        Thing("first", firstPriority, new Vector2(firstX, firstY));
        Thing("second", secondPriority, new Vector2(secondX, secondY));
        var interactor = player.Get<Interactor>()!;
        game.Until(() => interactor.Target.Value is not null, 2);
        game.Frames(5);
        Assert.Equal(meant, interactor.Target.Value!.Transform.Object.Name);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASceneThatIsSkippedOrGivenUpLeavesEverybodyAtTheEnd(bool isSkipped)
    {
        var (first, second) = (Person(Vector2.Zero), Person(new Vector2(0, 5)));
        var scene = game.Find("Start").AddComponent(new ActionSequenceStarter());
        scene.AddAction(new WalkAction(first, new Vector2(9, 0)));
        scene.AddAction(new WaitAction(60));
        scene.AddAction(new WalkAction(second, new Vector2(9, 0)));
        scene.Trigger(null);
        game.Seconds(.5);
        Assert.True(ActionSequenceEvents.Instance.ShouldPreventPlayerMovementInput);

        if (isSkipped) scene.SkipCurrentSequence();
        else scene.Cancel();
        game.Until(() => !ActionSequenceEvents.Instance.ShouldPreventPlayerMovementInput, 3);
        AssertAt(new Vector2(9, 5), second);
    }

    WalkManager Person(Vector2 at)
    {
        var person = Asset<Template>("world/person").Build();
        person.Get<NPCDataContainer>()!.SetData(Asset<NPCData>("people/tome"));
        person.Transform.Position = new Vector3(at, 0);
        game.App.Scenes.Active.Add(person);
        return person.Get<WalkManager>()!;
    }

    void Thing(string name, int priority, Vector2 at)
    {
        var thing = new SceneObject(name) { Layer = 2 };
        thing.Transform.Position = new Vector3(at, 0);
        thing.AddComponent(new CircleCollider { IsTrigger = true, Radius = .3f });
        thing.AddComponent(new FakeThing(priority));
        game.App.Scenes.Active.Add(thing);
    }

    static void AssertAt(Vector2 expected, WalkManager walker) =>
        Assert.True(expected.DistanceTo(walker.GetPosition()) < .1f, $"{walker.GetPosition()} is not {expected}.");

    sealed class FakeThing(int priority) : Component, IInteractable
    {
        public Sprite? Image => null;
        public bool IsImpactingInteractorDirection => false;
        public int Priority => priority;
        public SKColor Color => default;
        public Observable<Unit> OnInteractionFinished => Observable.Never<Unit>();
        public void PreInteractionAction(Interactor interactor) { }
        public Observable<Unit> InteractionAction(Interactor interactor) => Observable.Return(Unit.Default);
        public void CancelInteraction() { }
    }
}
