using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Animators;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Interface;

public sealed class AnimatorTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(true, true, 0, 0), InlineData(false, true, 1, 0), InlineData(true, false, 0, 1), InlineData(false, false, 0, 0)]
    public void ScalingStartsFromNothingAlongItsAxes(bool x, bool y, float startX, float startY)
    {
        var animator = new ScaleAnimator().With("x", x).With("y", y);
        var scale = stage.Add("Thing", "center", animator).Transform;
        var ended = false;
        animator.Animate(() => ended = true);
        Assert.Equal(new Vector2(startX, startY), new Vector2(scale.LocalScale.X, scale.LocalScale.Y));
        Assert.True(animator.IsAnimating.Value);
        stage.Seconds(.4);
        Assert.Equal(Vector3.One, scale.LocalScale with { Z = 1 });
        Assert.False(animator.IsAnimating.Value);
        Assert.True(ended);
    }

    [Theory]
    [InlineData(true, true, false, false, -1, 0), InlineData(true, false, false, false, 1, 0), InlineData(false, true, true, false, 0, 1)]
    public void SlidingBeginsBesideThePlace(bool x, bool isLeftToRight, bool y, bool isUpToBottom, float startX, float startY)
    {
        var animator = new TranslationAnimator().With("x", x).With("isLeftToRight", isLeftToRight).With("y", y).With("isUpToBottom", isUpToBottom)
            .With("delaySec", .5f);
        var rect = stage.Add("Thing", "fill", animator).Rect();
        animator.Animate();
        stage.Seconds(.4);
        Assert.Equal(new Vector2(startX, startY), rect.AnchorMin);
        stage.Seconds(.5);
        Assert.Equal(Vector2.Zero, rect.AnchorMin);
        Assert.Equal(Vector2.One, rect.AnchorMax);
        animator.ReverseAnimate(delay: .1f);
        stage.Seconds(.4);
        Assert.Equal(new Vector2(startX, startY), rect.AnchorMin);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void ShakesEndWhereTheFirstBeganAndCanBeSwitchedOff(bool isDisabled)
    {
        AccessibilityOptions.Instance.ScreenShakeDisabled.SetValue(isDisabled);
        var animator = new ShakingAnimator();
        var rect = stage.Add("Thing", "center 50 50 30 40", animator).Rect();
        var (farthest, ends) = (0f, 0);
        animator.Animate(() => ends++);
        stage.Seconds(.35);
        animator.Animate(() => ends++);
        for (var i = 0; i < 30; i++)
        {
            stage.Frames();
            farthest = Math.Max(farthest, Math.Abs(rect.AnchoredPosition.X - 30));
        }
        Assert.Equal(isDisabled, farthest == 0);
        stage.Seconds(1);
        Assert.Equal(new Vector2(30, 40), rect.AnchoredPosition);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void WhatIsShakenStaysAtItsEdgeOfAnotherWindow()
    {
        var animator = new ShakingAnimator();
        var rect = stage.Add("Thing", "bottom 50 50 0 40", animator).Rect();
        foreach (var height in new[] { 720, 1100 })
        {
            stage.Screen.Resize(1280, height);
            stage.Frames();
            animator.Animate();
            stage.Seconds(1.5);
            Assert.Equal(new Vector2(0, 40), rect.AnchoredPosition);
        }
    }

    [Fact]
    public void AKilledAnimationLeavesTheFieldToTheNext()
    {
        var animator = new FadeAnimator();
        var group = new CanvasGroup();
        stage.Add("Thing", "center", group, animator);
        animator.ReverseAnimate(overrideDuration: 2);
        stage.Seconds(.5);
        animator.Kill();
        animator.Animate();
        stage.Seconds(2);
        Assert.Equal(1, group.Alpha);
        Assert.Equal(.35f, new BasicReversedAnimator[] { animator, new ScaleAnimator().With("hideDuration", .35f) }.GetCloseDelay());
        Assert.Equal(0, Array.Empty<BasicReversedAnimator>().GetCloseDelay());
    }

    [Fact]
    public void APulseHoldsStillUnderThePointer()
    {
        var thing = stage.Add("Thing", "center", new Image(), new ContinuousScaleAnimator());
        stage.Seconds(1.2);
        Assert.Equal(1.08f, thing.Transform.LocalScale.X, .01f);
        stage.Seconds(1.2);
        Assert.Equal(.92f, thing.Transform.LocalScale.X, .01f);
        stage.Seconds(.6);
        stage.Devices.MoveTo(thing.Rect().WorldCenter);
        stage.Frames();
        var held = thing.Transform.LocalScale;
        stage.Seconds(1);
        Assert.Equal(held, thing.Transform.LocalScale);
        stage.Devices.MoveTo(Vector2.Zero);
        stage.Frames();
        Assert.Equal(.92f, thing.Transform.LocalScale.X, .01f);
    }

    /// <summary>Else the way out of a lesson would draw the eye from its first page on.</summary>
    [Fact]
    public void ThePointerWakesNoPulseThatRests()
    {
        var pulse = new ContinuousScaleAnimator().With("manualTrigger", true);
        var thing = stage.Add("Thing", "center", new Image(), pulse);
        Touch();
        Assert.Equal(Vector3.One, thing.Transform.LocalScale);
        pulse.StartAnimation();
        Touch();
        Assert.NotEqual(Vector3.One, thing.Transform.LocalScale);
        pulse.StopAnimation();
        var rest = thing.Transform.LocalScale;
        Touch();
        Assert.Equal(rest, thing.Transform.LocalScale);

        void Touch()
        {
            stage.Click(thing.Rect().WorldCenter);
            stage.Devices.MoveTo(Vector2.Zero);
            stage.Seconds(.5);
        }
    }

    [Fact]
    public void APressedControlShrinksAndKeepsItsArea()
    {
        var image = new Image();
        var thing = stage.Add("Thing", "center 200 100", image, new Button(), new ButtonPressedAnimation());
        stage.Devices.MoveTo(thing.Rect().WorldCenter);
        stage.Seconds(.3);
        Assert.Equal(1.03f, thing.Transform.LocalScale.X, .001f);
        stage.Devices.Press(stage.Devices.Mouse.LeftButton);
        stage.Seconds(.3);
        Assert.Equal(.94f, thing.Transform.LocalScale.X, .001f);
        Assert.Equal(0, Vector4.Distance(new Vector4(-6, -3, -6, -3), image.PressPadding), .001f);
        stage.Devices.Release(stage.Devices.Mouse.LeftButton);
        stage.Frames();
        Assert.Equal((Vector3.One, Vector4.Zero), (thing.Transform.LocalScale, image.PressPadding));

        thing.Get<Button>()!.Click();
        stage.Seconds(.1);
        Assert.Equal(.94f, thing.Transform.LocalScale.X, .01f);
        stage.Seconds(.2);
        Assert.Equal(Vector3.One, thing.Transform.LocalScale);
    }
}
