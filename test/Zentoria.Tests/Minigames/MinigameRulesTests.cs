using R3;
using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Minigames;
using Zentoria.Minigames.Saves;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Minigames;

/// <summary>What all minigames have in common, without one of them.</summary>
public sealed class MinigameRulesTests : IDisposable
{
    readonly DictionaryGame game = new();
    readonly MinigameEvents events = new();
    readonly GameClock clock = new();

    public void Dispose() => game.Dispose();

    SceneObject Add(params Component[] components)
    {
        var made = new SceneObject("Game");
        foreach (var component in components) made.AddComponent(component);
        game.App.Scenes.Active.Add(made);
        game.Frames(2);
        return made;
    }

    [Fact]
    public void TheClockRunsOnlyWhileOnePlaysAndEndsTheGameBehindItsLimit()
    {
        Add(new ClockUpdater().With("clock", clock).With("events", events),
            new TimeLimitGameOverTrigger().With("timeLimit", new GameTimeLimitData()).With("clock", clock).With("events", events));
        Assert.Equal(0, clock.ElapsedTimeMs);
        events.StartGame();
        game.Frames(60);
        Assert.Equal(1000, clock.ElapsedTimeMs, 1.0);

        events.PauseClock(.5f);
        game.Frames(20);
        Assert.Equal(1000, clock.ElapsedTimeMs, 1.0);
        game.Frames(30);
        Assert.InRange(clock.ElapsedTimeMs, 1100, 1500);
        events.PauseClock(.5f);
        events.PauseGame();
        var stopped = clock.ElapsedTimeMs;
        game.Frames(60);
        Assert.Equal(stopped, clock.ElapsedTimeMs);

        clock.IncrementInMs(59999.9 - stopped);
        Assert.Equal((59, GameState.Paused), (clock.ElapsedTimeSeconds, events.CurrentState));
        clock.IncrementInMs(60000 - clock.ElapsedTimeMs);
        Assert.Equal(GameState.Paused, events.CurrentState);
        clock.IncrementInMs(1);
        Assert.Equal(GameState.GameOver, events.CurrentState);
        events.StartGame();
        Assert.Equal(0, clock.ElapsedTimeMs);
    }

    [Fact]
    public void TheLastLifeEndsARunningGameOnly()
    {
        var (life, zen) = (new GameLife(), new ZenModeReactiveVariable());
        Add(new GameLifeInitializer().With("maxLife", new GameLifeNumberData()).With("currentLife", life).With("events", events).With("zenMode", zen),
            new LifeRelatedGameOverTrigger().With("currentLife", life).With("events", events));
        life.Set(0);
        Assert.Equal(GameState.NotStarted, events.CurrentState);
        events.StartGame();
        Assert.Equal(5, life.Value);
        for (var lost = 0; lost < 4; lost++) life.LooseOne();
        Assert.Equal(GameState.Started, events.CurrentState);
        life.LooseOne();
        Assert.Equal(GameState.GameOver, events.CurrentState);
        zen.SetValue(true);
        Assert.Equal(int.MaxValue, life.Value);
    }

    [Theory]
    [InlineData(true, 0, 0, true)]
    [InlineData(true, 120, 120, true)]
    [InlineData(true, 119, 120, false)]
    [InlineData(false, 90, 0, true)]
    [InlineData(false, 90, 80, false)]
    [InlineData(false, 80, 80, true)]
    public void TheSameScoreAgainCountsAsTheBest(bool isHigherBest, int score, int best, bool isBest)
    {
        var saved = Asset<MinigameSavedDataHolder>("saves/minigames");
        saved.MarkGameAsPlayed("game");
        saved.SaveScoreIfBest("game", best, isHigherBest);
        Assert.Equal(isBest, saved.IsBestScore("game", score, isHigherBest));
        saved.SaveScoreIfBest("game", score, isHigherBest);
        Assert.Equal(isBest ? score : best, saved.GetBestScore("game"));
    }

    [Theory]
    [InlineData(false, false, 1)]
    [InlineData(true, false, 0)]
    [InlineData(true, true, 1)]
    public void APlaceCanHandOverAMinigameAndAnswerToIt(bool isKnown, bool alsoAtStart, int rings)
    {
        var (minigame, saved) = (Asset<MinigameData>("minigames/quillrun"), Asset<MinigameSavedDataHolder>("saves/minigames"));
        var unlocker = new MinigameUnlocker().With("minigame", minigame).With("minigameSavedData", saved);
        if (isKnown) unlocker.Unlock();
        var bell = new Bell();
        Add(bell, new TriggerAfterMinigameDiscovered().With("minigame", minigame).With("minigameSavedData", saved)
            .With("triggerOnStartIfUnlocked", alsoAtStart));
        Assert.Equal(isKnown, unlocker.HasNoEffect());
        unlocker.Trigger(null);
        unlocker.Trigger(null);
        Assert.Equal((rings, true, -1), (bell.Rings, unlocker.HasNoEffect(), saved.GetBestScore(minigame.Key)));
    }

    [Fact]
    public void AMinigameWithoutAStartScreenBeginsByItself()
    {
        List<GameState> states = [];
        events.SetState(GameState.Leaving);
        using var _ = events.GameStateProperty.Changes.Subscribe(x => states.Add(x));
        Add(new MinigameInitializer().With("events", events), new MinigameAutoStarter().With("events", events));
        game.Frames(2);
        Assert.Equal([GameState.NotStarted, GameState.Init, GameState.Started], states);
        Add(new GameStateAutoSetter().With("events", events).With("state", GameState.GameOver));
        Assert.Equal(GameState.GameOver, events.CurrentState);
    }
}
