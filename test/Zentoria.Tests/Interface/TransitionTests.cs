using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Transitions;

namespace Zentoria.Tests.Interface;

public sealed class TransitionTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheScreenIsCoveredAndRevealed()
    {
        var fader = ScreenFader.Instance!;
        var cover = fader.Object.FindBelow("Cover").Get<CanvasGroup>()!;
        fader.FadeOut();
        stage.Seconds(fader.FadeOutDuration);
        Assert.Equal((1, true), (cover.Alpha, cover.BlocksPresses));
        fader.FadeIn(.5f);
        stage.Seconds(.25);
        Assert.InRange(cover.Alpha, .4f, .6f);
        fader.FadeOut(.1f);
        fader.FadeIn(.1f);
        stage.Seconds(1);
        Assert.Equal((0, false), (cover.Alpha, cover.BlocksPresses));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void ACoverEndedEarlyDoesNotStay(bool isDisabled)
    {
        var action = new ScreenFaderTriggerable().With("duration", 5f);
        stage.Add("Action", "center", action);
        action.Trigger(null);
        Assert.True(action.HasNoEffect());
        stage.Seconds(1);
        if (isDisabled) action.Object.Active = false;
        else action.Cancel();
        Assert.False(action.HasNoEffect());
        stage.Seconds(1);
        Assert.Equal(0, ScreenFader.Instance!.Object.FindBelow("Cover").Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void ThePanelSlidesInAndOut()
    {
        var transition = ScreenTransitionAnimator.Instance!;
        var panel = transition.Object.FindBelow("Panel");
        Assert.False(panel.Active);
        transition.FadeOut();
        Assert.Equal((true, -2400f), (panel.Active, panel.Rect().AnchoredPosition.X));
        stage.Seconds(transition.Duration);
        Assert.Equal(0, panel.Rect().AnchoredPosition.X);
        Assert.True(panel.Rect().Width >= stage.Canvas.Rect().Width);
        transition.FadeIn();
        stage.Seconds(transition.Duration + .1);
        Assert.False(panel.Active);
    }

    [Fact]
    public void ThePanelCoversTheWidestWindow()
    {
        stage.Screen.Resize(2560, 1080);
        stage.Frames(2);
        var transition = ScreenTransitionAnimator.Instance!;
        var (panel, canvas) = (transition.Object.FindBelow("Panel").Rect(), stage.Canvas.Rect());
        transition.FadeOut();
        Assert.True(panel.ToScreen(panel.Rect.Max).X <= 0);
        stage.Seconds(transition.Duration);
        Assert.True(panel.Width >= canvas.Width);
    }

    [Fact]
    public void WhoTurnsRoundWhileThePanelLeavesIsCoveredAgain()
    {
        var transition = ScreenTransitionAnimator.Instance!;
        transition.FadeIn();
        stage.Seconds(transition.Duration / 2);
        transition.FadeOut();
        stage.Seconds(transition.Duration);
        Assert.Equal((true, 0f), (transition.IsCovering, transition.Object.FindBelow("Panel").Rect().AnchoredPosition.X));
    }
}
