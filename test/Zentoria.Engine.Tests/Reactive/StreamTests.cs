/*
 * Checks when the reactive helpers deliver: on subscribing, at the end of a frame, after quiet
 * frames, on game time, or for as long as an owner lives. Each test creates an App first. Where
 * the frame matters, values are pushed from a step in the Frame phase and time moves by RunFrame,
 * so the expected frame numbers are exact. What is heard is mostly collected in lists and compared
 * whole, which shows a surplus delivery as well as a missing one.
 */
using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Reactive;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Reactive;

public class StreamTests
{
    [Fact]
    public void AValueTellsThePresentThenOnlyChanges()
    {
        using var app = new App();
        var value = new ObservableValue<int>(1);
        var heard = new List<int>();
        using var _ = value.Subscribe(heard.Add);
        // Setting the value already held is silent unless forceNotify is given, so the list ends
        // as 1, 2, 2.
        value.SetValue(1);
        value.SetValue(2);
        value.SetValue(2, forceNotify: true);
        Assert.Equal([1, 2, 2], heard);

        var signs = new List<bool>();
        // Map passes on changes of the mapped result: the present 2 gives true at once, 5 gives
        // true again and is not told, and -1 gives false.
        using var __ = value.Map(x => x > 0).Subscribe(signs.Add);
        value.SetValue(5);
        value.SetValue(-1);
        Assert.Equal([true, false], signs);
    }

    [Fact]
    public void ASubscriberAddedInsideANotificationHearsTheValueOnce()
    {
        using var app = new App();
        var value = new ObservableValue<int>(0);
        var inner = new List<int>();
        var subscribed = false;
        using var _ = value.Subscribe(x =>
        {
            // Passes over the 0 that comes with the subscription itself, and lets a single inner
            // subscriber be added.
            if (x != 1 || subscribed) return;
            subscribed = true;
            // Subscribing tells the present value, 1, while the notification of that same 1 is
            // still under way. Hearing it from both would give 1, 1.
            value.Subscribe(inner.Add);
        });
        value.SetValue(1);
        Assert.Equal([1], inner);
    }

    [Fact]
    public void EndOfFrameDeliversTheLastValueOfTheSameFrame()
    {
        using var app = new App();
        var source = new Subject<int>();
        var last = new List<int>();
        var batches = new List<int>();
        using var _ = source.EndOfFrame().Subscribe(last.Add);
        using var __ = source.BatchPerFrame().Subscribe(x => batches.Add(x.Length));
        // Both values come in frame 2, so the first RunFrame delivers nothing, and the second
        // delivers the last value, 2, and one batch of length 2.
        app.Steps.Add(FramePhase.Frame, () => { if (app.Time.FrameCount == 2) { source.OnNext(1); source.OnNext(2); } });
        app.RunFrame(0.01);
        Assert.Empty(last);
        app.RunFrame(0.01);
        Assert.Equal([2], last);
        Assert.Equal([2], batches);
    }

    [Fact]
    public void QuietWaitsForWholeFramesWithoutANewerValue()
    {
        using var app = new App();
        var source = new Subject<int>();
        var passed = new List<(int Value, long Frame)>();
        using var _ = source.Quiet(2).Subscribe(x => passed.Add((x, app.Time.FrameCount)));
        // The values 1, 2 and 3 come in successive frames and each displaces the one before. The 3
        // then stays without a successor through frames 4 and 5 and passes in 5; the 4 from frame
        // 8 passes in 10.
        var script = new Dictionary<long, int> { [1] = 1, [2] = 2, [3] = 3, [8] = 4 };
        app.Steps.Add(FramePhase.Frame, () => { if (script.TryGetValue(app.Time.FrameCount, out var v)) source.OnNext(v); });
        for (var i = 0; i < 12; i++) app.RunFrame(0.01);
        Assert.Equal([(3, 5L), (4, 10L)], passed);
    }

    [Fact]
    public void TimersRunOnGameTimeAndFrameDelaysOnFrames()
    {
        using var app = new App();
        var log = new List<string>();
        Later.Seconds(0, () => log.Add("at once"));
        Later.Seconds(0.1, () => log.Add("timer"));
        Later.Frames(1, () => log.Add("frame"));
        // At scale 0 the timer of 0.1 seconds stands still through 20 frames, while the frame
        // delay runs out. Back at scale 1, a single frame of 0.11 is enough for it.
        app.Time.TimeScale = 0;
        for (var i = 0; i < 20; i++) app.RunFrame(0.1);
        Assert.Equal(["at once", "frame"], log);
        app.Time.TimeScale = 1;
        app.RunFrame(0.11);
        Assert.Equal("timer", log[^1]);
    }

    [Theory]
    [InlineData("value", "2")]
    [InlineData("empty", "completed")]
    [InlineData("failure", "failed")]
    [InlineData("throws", "failed")]
    public void AChainGoesOnOnlyAfterAValue(string first, string expected)
    {
        using var app = new App();
        var source = first switch
        {
            "empty" => Observable.Empty<int>(),
            "failure" => Observable.Throw<int>(new InvalidOperationException()),
            _ => Observable.Return(1),
        };
        var heard = "";
        // The end of the chain is noted only if no value came before it. A function that throws
        // has to end the chain as a failure, just like a source that fails.
        using var _ = source
            .Then(x => first == "throws" ? throw new InvalidOperationException() : Observable.Return(x + 1))
            .Subscribe(x => heard = x.ToString(), _ => { }, r => { if (heard == "") heard = r.IsFailure ? "failed" : "completed"; });
        Assert.Equal(expected, heard);
    }

    [Fact]
    public void SubscriptionsEndWithTheirObjectOrItsEnabledPeriod()
    {
        using var app = new App();
        var source = new Subject<int>();
        var heard = new List<string>();
        var owner = new SceneObject("owner").AddComponent<Listener>();
        // Both fields must be set before the object joins the scene, because OnCreated and
        // OnEnabled use them then.
        owner.Source = source;
        owner.Heard = heard;
        app.Scenes.Active.Add(owner.Object);
        source.OnNext(1);
        // Turning the object off ends the subscription of the enabled period but not the one of
        // the component's life, so 2 is heard once. Destroying the object ends that one too, and 3
        // is not heard.
        owner.Object.Active = false;
        source.OnNext(2);
        owner.Object.DestroyNow();
        source.OnNext(3);
        Assert.Equal(["life 1", "enabled 1", "life 2"], heard);
    }

    sealed class Listener : Component
    {
        public Subject<int> Source = null!;
        public List<string> Heard = null!;

        protected override void OnCreated() => Source.Subscribe(x => Heard.Add($"life {x}")).AddTo(this);

        protected override void OnEnabled() => Source.Subscribe(x => Heard.Add($"enabled {x}")).AddToEnabled(this);
    }
}
