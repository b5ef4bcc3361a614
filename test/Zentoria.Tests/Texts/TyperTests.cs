using R3;
using Xunit;
using Zentoria.Engine.Tests;
using Zentoria.Interface.TextAnimation;
using Zentoria.Interface.Texts;

namespace Zentoria.Tests.Texts;

public class TyperTests
{
    [Fact]
    public void CharactersComeOneByOneAndStopAtPauses()
    {
        using var stage = new TyperStage();
        stage.Game.App.Time.TimeScale = 0;
        stage.Typer.Type("あい<pause>うえ お");
        Assert.True(stage.Typer.IsTyping);
        Assert.Equal("あい<pause>うえ お", stage.Typer.TextProperty.Value);
        Assert.Equal("", stage.Seen);

        stage.Seconds(.5);
        Assert.True(stage.Typer.IsTypingPaused.Value);
        Assert.Equal("あい", stage.Seen);
        stage.Seconds(.6);
        Assert.False(stage.Typer.IsTypingPaused.Value);
        Assert.StartsWith("あいう", stage.Seen);
        stage.Seconds(.3);
        Assert.Equal("あいうえお", stage.Seen);
        Assert.Equal(["start", "page 1", "end"], stage.Said);
        Assert.False(stage.Typer.IsTyping);
    }

    [Theory]
    [InlineData(TextSpeedOptions.Speed.Slow, 15)]
    [InlineData(TextSpeedOptions.Speed.Medium, 30)]
    [InlineData(TextSpeedOptions.Speed.Fast, 60)]
    public void ThePlayerChoosesTheSpeed(TextSpeedOptions.Speed speed, int charactersASecond)
    {
        using var stage = new TyperStage();
        TextSpeedOptions.Instance.TextSpeed.SetValue((int)speed);
        stage.Typer.Type(new string('あ', 80));
        stage.Seconds(1);
        Assert.InRange(stage.Seen.Length, charactersASecond - 2, charactersASecond + 2);
    }

    [Fact]
    public void APauseThatAFrameJumpedOverHoldsNothingUp()
    {
        using var stage = new TyperStage();
        stage.Typer.Type(string.Concat(Enumerable.Repeat("あ<pause>", 30)), speedMultiplier: 2.7f);
        var taken = 0;
        using var _ = stage.Typer.IsTypingPaused.Subscribe(x => taken += x ? 1 : 0);
        var slowest = 0;
        for (var still = 0; stage.Typer.IsTyping; )
        {
            var before = stage.Seen.Length;
            stage.Game.Frames();
            still = stage.Seen.Length > before || stage.Typer.IsTypingPaused.Value ? 0 : still + 1;
            slowest = Math.Max(slowest, still);
        }
        Assert.InRange(taken, 1, 25);
        Assert.InRange(slowest, 0, 12);
    }

    [Fact]
    public void ATapCompletesThePageAndTheNextOneTurnsIt()
    {
        using var stage = new TyperStage();
        stage.Typer.Type("一つ<page>二つ<pause>目<page>三つ");
        stage.Typer.FinishTypeOrGoToNextPage();
        Assert.Equal("一つ", stage.Seen);
        stage.Typer.FinishTypeOrGoToNextPage();
        Assert.True(stage.Typer.IsTyping);
        stage.Seconds(.5);
        Assert.Equal("二つ", stage.Seen);
        stage.Seconds(2);
        stage.Typer.FinishTypeOrGoToNextPage();
        stage.Typer.FinishTypeOrGoToNextPage();
        stage.Typer.FinishTypeOrGoToNextPage();
        Assert.Equal("三つ", stage.Seen);
        Assert.Equal(["start", "page 1", "start", "page 2", "start", "page 3", "end"], stage.Said);

        stage.Said.Clear();
        Assert.True(stage.Typer.ReturnToPreviousPage(withTyping: false));
        Assert.Equal("二つ目", stage.Seen);
        Assert.Equal(["start", "page 2"], stage.Said);
        Assert.False(stage.Typer.IsFullyTyped);
        Assert.True(stage.Typer.ReturnToPreviousPage(withTyping: true));
        Assert.False(stage.Typer.ReturnToPreviousPage(withTyping: true));
        Assert.True(stage.Typer.IsTyping);
    }

    [Fact]
    public void TheLastPageCanBeTypedAlone()
    {
        using var stage = new TyperStage();
        stage.Typer.Type("はじめ<page>おわ<pause>り", startFromLastPage: true);
        stage.Seconds(.5);
        Assert.Equal("おわ", stage.Seen);
        Assert.Equal(2, stage.Text.CurrentPage());
        stage.Typer.Type("はじめ<page>おわり", skipAnimation: true);
        stage.Game.Frames();
        Assert.Equal("はじめ", stage.Seen);
    }

    [Fact]
    public void HidingATextInTheMiddleTypesItsPageAgainAndAHiddenOneIsNotTyped()
    {
        using var stage = new TyperStage();
        stage.Typer.Type("さようなら、みなさん");
        stage.Seconds(.2);
        stage.Object.Active = false;
        stage.Seconds(1);
        stage.Object.Active = true;
        Assert.Equal("", stage.Seen);
        stage.Seconds(1);
        Assert.Equal("さようなら、みなさん", stage.Seen);

        stage.Object.Active = false;
        stage.Typer.Type("");
        stage.Typer.Type("また明日、ここで会いましょう");
        stage.Object.Active = true;
        Assert.False(stage.Typer.IsTyping);
        Assert.Equal("また明日、ここで会いましょう", stage.Seen);
    }

    [Fact]
    public void WhoeverHearsTheEndOfAPageMayBeginAnotherText()
    {
        using var stage = new TyperStage();
        var follow = new Queue<string>(["二"]);
        using var _ = stage.Typer.OnPageTyped.Subscribe(_ =>
        {
            if (follow.TryDequeue(out var next)) stage.Typer.Type(next);
        });
        stage.Typer.Type("一");
        stage.Seconds(1);
        Assert.Equal(["start", "page 1", "start", "page 1", "end"], stage.Said);
        Assert.Equal("二", stage.Seen);
    }

    [Fact]
    public void FewerPagesThanBeforeStillShowTheText()
    {
        using var stage = new TyperStage("center 200 60");
        stage.Text.FontSize = 40;
        stage.Typer.Type("海と山と川");
        stage.Typer.FinishType();
        stage.Typer.FinishTypeOrGoToNextPage();
        stage.Text.FontSize = 20;
        stage.Typer.FinishTypeOrGoToNextPage();
        Assert.Equal("海と山と川", stage.Seen);
        Assert.True(stage.Typer.IsFullyTyped);
    }

    [Fact]
    public void TypingAndMovingLettersAllocatesNothing()
    {
        using var stage = new TyperStage();
        stage.Typer.Type("<anim=wave>" + new string('あ', 60) + "</anim><u>海</u>" + new string('い', 300));
        stage.Seconds(1);
        var typing = Allocations.Of(() => stage.Seconds(.2));
        Assert.True(stage.Typer.IsTyping);
        stage.Object.Active = false;
        Assert.Equal(Allocations.Of(() => stage.Seconds(.2)), typing);
    }

    [Theory]
    [InlineData("a<pause>bc", 0, 0)]
    [InlineData("ab cdefg<pause>!", 0, 6)]
    [InlineData("ab\ncdefg<pause>!", 0, 7)]
    [InlineData("Quoi\u00A0?<pause> Ça", 0, 4)]
    [InlineData("海<sprite name=\"star\"><b>!</b><pause>", 0, 2)]
    [InlineData("<pause>a", 0, -1)]
    [InlineData("abc<pause>d", -3, -1)]
    public void APauseBelongsToTheLastDrawnCharacterBeforeIt(string text, int correction, int expected) =>
        Assert.Equal(expected < 0 ? [] : new[] { expected }, TextAnimationUtils.GetPausePositionsIndexes(text, correction));
}
