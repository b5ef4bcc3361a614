using R3;
using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Clocks;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Tests.Toolkit;

public sealed class ClockWitness : TriggerableAction, IScoreUploader
{
    public int Count { get; private set; }
    public int Score { get; private set; }

    public override void Trigger(SceneObject? source) => Count++;

    public void UploadScore(int score) => Score = score;
}

public sealed class ClockTests : IDisposable
{
    readonly AuthoredGame game = new();
    readonly TimeReactiveVariable time;

    public ClockTests()
    {
        game.WriteAssets("clock", """
            <TimeReactiveVariable name="time" />
            <DigitsSpriteData name="digits" digits="0 1 2 3 4 5 6 7 8 9" minus="minus" separator="separator" />
            """);
        time = game.Content.Get<TimeReactiveVariable>("clock/time");
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AClockRunsTrueAndStartsAnew()
    {
        var clock = game.Add("Clock", """<Clocks.ClockUpdater timerVariable="clock/time" startAutomatically="true" /><ClockStarter /><ClockStopper />""");
        game.Seconds(10);
        Assert.Equal(10, time.Value.TotalSeconds, 0.002);
        clock.Get<ClockStarter>()!.Trigger(null);
        Assert.Equal(10, time.Value.TotalSeconds, 0.002);
        clock.Get<ClockStopper>()!.Trigger(null);
        game.Seconds(1);
        Assert.Equal(10, time.Value.TotalSeconds, 0.002);
        clock.Get<ClockStarter>()!.Trigger(null);
        Assert.Equal(0, time.Value.TotalSeconds);
    }

    [Theory]
    [InlineData(false, 0, 2.5, false, 1)]
    [InlineData(false, 0, 2.5, true, 0)]
    [InlineData(true, 4, 0, true, 1)]
    [InlineData(true, 4, 0, false, 0)]
    public void ATimeIsPassedInItsDirectionOnce(bool countsDown, float start, float limit, bool descending, int times)
    {
        var clock = game.Add("Clock", $"""
            <Clocks.ClockUpdater timerVariable="clock/time" startAutomatically="true" decrement="{countsDown}" initValueSeconds="{start}" />
            <TriggerOnClockTimeReached timerVariable="clock/time" triggerTimeInSeconds="{limit}" triggerOnDescending="{descending}" /><ClockWitness />
            """);
        game.Seconds(5);
        Assert.Equal(times, clock.Get<ClockWitness>()!.Count);
        clock.Get<ClockUpdater>()!.StopClock();
        clock.Get<ClockUpdater>()!.StartClock();
        Assert.Equal(times, clock.Get<ClockWitness>()!.Count);
    }

    [Theory]
    [InlineData(75 * 60 + 30, "7530")]
    [InlineData(98 * 60 + 59.9, "9859")]
    [InlineData(99 * 60, "9999")]
    [InlineData(-70, "0000")]
    public void MinutesAndSecondsShowAsDigits(double seconds, string shown)
    {
        var display = game.Add("Display", """
            <TimeDisplayer timeInSecVariable="clock/time" digitSprites="clock/digits">
              <minutes UnitSpriteRenderer="#B" DozenSpriteRenderer="#A" /><seconds UnitSpriteRenderer="#D" DozenSpriteRenderer="#C" />
            </TimeDisplayer>
            <Object name="A"><SpriteRenderer /></Object><Object name="B"><SpriteRenderer /></Object><Object name="C"><SpriteRenderer /></Object><Object name="D"><SpriteRenderer /></Object>
            """);
        time.Init(seconds);
        Assert.Equal(shown, string.Concat(display.GetAllInChildren<SpriteRenderer>().Select(static x => x.Sprite!.Path)));
    }

    [Theory]
    [InlineData(12.5, 12)]
    [InlineData(13.5, 14)]
    [InlineData(13.4, 13)]
    public void TheScoreIsInWholeSeconds(double seconds, int score)
    {
        var clock = game.Add("Clock", """<ClockWitness /><TimeBasedScoreUploader timerVariable="clock/time" />""");
        time.Init(seconds);
        clock.Get<TimeBasedScoreUploader>()!.Trigger(null);
        Assert.Equal(score, clock.Get<ClockWitness>()!.Score);
    }
}
