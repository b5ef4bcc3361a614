using Xunit;

namespace Zentoria.Tests.Road;

/// <summary>Somebody closes the window in the middle of whatever it is, again and again, and still gets on.</summary>
public sealed class ClosedWindowTests
{
    const int mostPieces = 200;

    readonly Journey journey = new();

    [Theory]
    [InlineData(1, .004, "chooseMeal")]
    [InlineData(2, .004, "houseExam", Explicit = true)]
    [InlineData(3, .007, "houseExam", Explicit = true)]
    [InlineData(4, .003, "showPhoto", Explicit = true)]
    public void TheFirstDayGoesOn(int life, double chance, string last)
    {
        var isBegun = false;
        Play(life, chance, () => journey.Start(ZentoriaGame.FirstScene), (game, player) =>
        {
            var hour = new FirstHour(game, player);
            if (!isBegun)
            {
                isBegun = true;
                hour.Begin();
            }
            else if (game.FindOrNone("Journeys/Continue") is not null)
            {
                player.Hands.Use("Journeys/Continue");
                game.Until(() => game.App.Scenes.Active.Path != ZentoriaGame.FirstScene && game.IsShown, 30);
            }
            hour.PlayUntil(last);
        });
    }

    [Theory(Explicit = true)]
    [InlineData(1, .005, "konpira", "konpirasan", "walkingStick", "marugameMasterLesson")]
    [InlineData(2, .005, "marugame", "kourakuen", "seaTrain", "lanternDuel")]
    [InlineData(3, .005, "roadKibitsu", "roadKibitsu", "p2g16", "emptyBed")]
    [InlineData(4, .005, "daisen", "daisen", "wrongBath", "welcomeHome")]
    public void TheStoryGoesOn(int life, double chance, string scene, string quest, string from, string to)
    {
        journey.Begin(scene, () => Journey.Do(Journey.MainQuests.TakeWhile(x => x != quest)));
        PlayRoad(life, chance, road => road.Play(from, to));
    }

    [Theory(Explicit = true)]
    [InlineData(1, .01)]
    public void WhatLiesBesideTheRoadGoesOn(int life, double chance)
    {
        journey.BeginAfterTheEnd();
        PlayRoad(life, chance, static road => road.PlayDetours());
    }

    void PlayRoad(int life, double chance, Action<LongRoad> play) => Play(life, chance, journey.Continue, (game, player) =>
    {
        var road = new LongRoad(game, player);
        play(road);
        Assert.True(road.Troubles.Count == 0, string.Join("\n", road.Troubles));
    });

    static void Play(int life, double chance, Func<TestGame> start, Action<TestGame, Traveller> play)
    {
        var dice = new Random(life);
        var closed = new List<string>();
        for (var piece = 0; piece < mostPieces; piece++)
        {
            using var game = start();
            var player = new Impatient(game, dice, chance);
            try
            {
                play(game, player);
                return;
            }
            catch (WindowClosedException error)
            {
                closed.Add(error.Message);
            }
            catch (Exception error) when (error is InvalidOperationException or TimeoutException)
            {
                game.Screenshot($"closed-{life}");
                throw new InvalidOperationException($"{error.Message}\nClosed before in:\n{string.Join("\n", closed.TakeLast(8))}", error);
            }
        }
        Assert.Fail($"Nothing gets on: {string.Join("\n", closed.TakeLast(8))}");
    }

    sealed class WindowClosedException(string message) : Exception(message);

    sealed class Impatient(TestGame played, Random dice, double chance) : Traveller(played, Way.Keyboard)
    {
        protected override void Answer()
        {
            base.Answer();
            if (dice.NextDouble() >= chance) return;
            game.Seconds(dice.NextDouble() * 2);
            throw new WindowClosedException($"{game.App.Scenes.Active.Path}, {Stack.GetLast()?.Name ?? "nothing open"}: {Diary.LastOrDefault()}");
        }
    }
}
