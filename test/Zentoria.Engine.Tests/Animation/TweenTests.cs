using System.Numerics;
using Xunit;
using Zentoria.Engine.Animation;

namespace Zentoria.Engine.Tests.Animation;

public class TweenTests
{
    sealed class Thing { public float X; public Vector2 Place; }

    readonly List<Exception> errors = [];
    readonly TweenRunner runner;
    readonly Thing thing = new();
    readonly List<string> log = [];

    public TweenTests() => runner = new TweenRunner(new Random(1), errors.Add);

    Tween MoveTo(float end, float duration) => runner.To(thing, static t => t.X, static (t, x) => t.X = x, end, duration).WithEase(Ease.Linear);
    Action Say(string text) => () => log.Add(text);

    void AdvanceTo(float end, float step = .1f)
    {
        for (var i = 0; i < MathF.Round(end / step); i++) runner.Advance(step);
    }

    [Fact]
    public void LeadsFromTheCurrentValueToTheEndAndIsGone()
    {
        thing.X = 2;
        MoveTo(4, 1).WithDelay(.5f).OnComplete(Say("done"));

        AdvanceTo(.5f);
        Assert.Equal(2, thing.X, 3);
        AdvanceTo(.5f);
        Assert.Equal(3, thing.X, 3);
        AdvanceTo(.5f);
        Assert.Equal(4, thing.X);
        Assert.Equal(["done"], log);
        Assert.Equal(0, runner.Count);
    }

    [Theory]
    [InlineData(LoopKind.Restart, 1.25f, .25f)]
    [InlineData(LoopKind.BackAndForth, 1.25f, .75f)]
    [InlineData(LoopKind.BackAndForth, 2.25f, .25f)]
    public void LoopsWithoutEndAndWaitsOnlyOnce(LoopKind kind, float time, float expected)
    {
        MoveTo(1, 1).WithDelay(2).WithLoops(Tween.Endless, kind);
        AdvanceTo(2 + time, .05f);
        Assert.Equal(expected, thing.X, 3);
    }

    [Theory]
    [InlineData(true, 0f)]
    [InlineData(false, .5f)]
    public void RestartWaitsAgainWhenAsked(bool withDelay, float expected)
    {
        var tween = MoveTo(1, 1).WithDelay(1);
        AdvanceTo(3);
        Assert.Equal(1, thing.X);

        tween.Restart(withDelay);
        AdvanceTo(.5f);
        Assert.Equal(expected, thing.X, 3);
    }

    /// <summary>However the fractions of their durations add up.</summary>
    [Fact]
    public void WhatAStepHasSetTheOneBeforeItLeaves()
    {
        for (var rest = 1f; rest < 3; rest += .1f)
        {
            var sequence = runner.Sequence();
            for (var i = 0; i < 4; i++) sequence.Append(MoveTo(i % 2, .4f));
            sequence.Append(MoveTo(5, 0)).AppendInterval(rest);
            AdvanceTo(1.8f, 1 / 60f);
            Assert.Equal(5, thing.X);
            sequence.Kill();
        }
    }

    [Fact]
    public void PauseKillAndComplete()
    {
        var tween = MoveTo(1, 1).OnComplete(Say("done"));
        AdvanceTo(.3f);
        tween.Pause();
        AdvanceTo(.3f);
        Assert.Equal(.3f, thing.X, 3);
        tween.Play();
        AdvanceTo(.2f);
        Assert.Equal(.5f, thing.X, 3);

        runner.KillAll(thing);
        AdvanceTo(1);
        Assert.Equal(.5f, thing.X, 3);
        Assert.Empty(log);

        MoveTo(9, 1).OnComplete(Say("done"));
        runner.KillAll(thing, complete: true);
        Assert.Equal(9, thing.X);
        Assert.Equal(["done"], log);
    }

    [Fact]
    public void ASequencePlaysItsStepsInOrderAndShowsWhatTakesNoTimeAtOnce()
    {
        thing.X = 1;
        runner.Sequence()
            .AppendCallback(Say("start"))
            .Append(MoveTo(0, 0))
            .AppendInterval(1)
            .AppendCallback(Say("move"))
            .Append(MoveTo(1, 1))
            .Join(runner.To(thing, static t => t.Place, static (t, p) => t.Place = p, new Vector2(4, 2), .5f).OnComplete(Say("placed")))
            .AppendCallback(Say("end"))
            .OnComplete(Say("done"))
            .Play();

        Assert.Equal(0, thing.X);
        Assert.Equal(["start"], log);
        AdvanceTo(1.6f);
        Assert.Equal(.6f, thing.X, 3);
        Assert.Equal(new Vector2(4, 2), thing.Place);
        AdvanceTo(.5f);
        Assert.Equal(["start", "move", "placed", "end", "done"], log);
    }

    [Fact]
    public void TheEaseOfASequenceMovesItsCallbacks()
    {
        runner.Sequence().AppendInterval(.25f).AppendCallback(Say("quarter")).Append(MoveTo(1, .75f)).WithEase(Ease.InQuad);
        AdvanceTo(.45f, .05f);
        Assert.Empty(log);
        AdvanceTo(.1f, .05f);
        Assert.Equal(["quarter"], log);
    }

    [Fact]
    public void ALoopedSequenceStartsEachRoundFromItsFirstState()
    {
        runner.Sequence().Append(MoveTo(1, 1)).AppendCallback(Say("top")).Append(MoveTo(3, 1)).WithLoops(2).OnComplete(Say("done"));
        AdvanceTo(2.5f);
        Assert.Equal(.5f, thing.X, 3);
        AdvanceTo(1.5f);
        Assert.Equal(3, thing.X);
        Assert.Equal(["top", "top", "done"], log);
    }

    [Fact]
    public void ASequenceRunsBackwardsThroughItsSteps()
    {
        runner.Sequence().Append(MoveTo(1, 1)).Append(MoveTo(3, 1)).WithLoops(Tween.Endless, LoopKind.BackAndForth);
        var seen = new List<float>();
        for (var i = 0; i < 8; i++)
        {
            runner.Advance(.5f);
            seen.Add(MathF.Round(thing.X, 3));
        }
        Assert.Equal([.5f, 1, 2, 3, 2, 1, .5f, 0], seen);
    }

    [Fact]
    public void PunchAndShakeLeaveThePlaceAndReturnToIt()
    {
        thing.Place = new Vector2(10, 20);
        runner.Punch(thing, static t => t.Place, static (t, p) => t.Place = p, new Vector2(5, 0), 1, vibrato: 6, elasticity: .5f);
        var punched = Record();
        Assert.InRange(punched.Max(p => p.X), 13, 15);
        Assert.InRange(punched.Min(p => p.X), 7.5f, 9);

        runner.Shake(thing, static t => t.Place, static (t, p) => t.Place = p, new Vector2(90, 0), 1, vibrato: 15);
        var shaken = Record();
        Assert.True(shaken.Max(p => p.X) > 25 && shaken.Min(p => p.X) < -5);
        Assert.All(shaken, p => Assert.Equal(20, p.Y));
        Assert.True(shaken.TakeLast(10).Max(p => MathF.Abs(p.X - 10)) < 20);

        List<Vector2> Record()
        {
            var places = new List<Vector2>();
            for (var i = 0; i < 61; i++)
            {
                runner.Advance(1 / 60f);
                places.Add(thing.Place);
            }
            Assert.Equal(new Vector2(10, 20), thing.Place);
            return places;
        }
    }

    [Fact]
    public void EveryEaseRunsFrom0To1AndItsHalvesMirrorEachOther()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0));
            Assert.Equal(1, ease.At(1));
            Assert.InRange(ease.At(.001f), -.02f, .05f);
            Assert.InRange(ease.At(.999f), .95f, 1.02f);
        }
        Assert.Equal(.75f, Ease.Unset.At(.5f));
        Assert.Equal(.125f, Ease.InCubic.At(.5f));
        Assert.Equal(.5f, Ease.InOutSine.At(.5f), 5);
        Assert.Equal(.765625f, Ease.OutBounce.At(.5f), 5);
        Assert.True(Ease.OutBack.At(.7f) > 1);
    }

    [Fact]
    public void ATweenThatThrowsEndsAlone()
    {
        runner.To(thing, static t => t.X, static (_, _) => throw new InvalidOperationException("broken"), 1, 1);
        runner.To(thing, static t => t.Place, static (t, p) => t.Place = p, Vector2.One, 1);
        AdvanceTo(1);
        Assert.Equal("broken", Assert.Single(errors).Message);
        Assert.Equal(Vector2.One, thing.Place);
    }

    [Fact]
    public void RunningTweensDoNotAllocate()
    {
        runner.Sequence().Append(MoveTo(1, .3f)).AppendCallback(static () => { }).Append(MoveTo(0, .3f)).WithLoops(Tween.Endless);
        runner.Shake(thing, static t => t.Place, static (t, p) => t.Place = p, Vector2.One, 1).WithLoops(Tween.Endless);
        AdvanceTo(2);
        var until = 2;
        Assert.Equal(0, Allocations.Of(() => AdvanceTo(until += 20)));
    }
}
