using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Interface.Badges;

namespace Zentoria.Tests.Road;

/// <summary>The story, played from the title on as a player would, who stops in the middle of the street and comes back.</summary>
public sealed class RoadTests
{
    readonly TestClock clock = new();
    readonly MemoryFiles files;

    public RoadTests() => files = new MemoryFiles(clock);

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void TheFirstDayLeadsFromTheTitleToTheHarbourAndTheSecondToTheGarden(Way way)
    {
        var evening = Play(way, (game, player) =>
        {
            var hour = new FirstHour(game, player);
            hour.Begin();
            hour.PlayUntil("oneBowl");
            player.Feet.GoToScene("takamatsu");
            player.Attend();
            player.Feet.GoTo("start");
            return StateOf(game);
        });
        clock.Now += TimeSpan.FromDays(1);
        Play(way, (game, player) =>
        {
            player.Hands.Use("Journeys/Continue");
            game.Until(() => game.App.Scenes.Active.Path != ZentoriaGame.FirstScene && game.IsShown, 30);
            Assert.Equal(evening, StateOf(game));
            player.Attend();
            Assert.True(Asset<SimpleBadgeData>("dictionary/reviews-due").Property.Value > 0);
            game.Screenshot($"road-{way}-next-day");
            new FirstHour(game, player).PlayUntil("showPhoto");
            return true;
        });
    }

    T Play<T>(Way way, Func<TestGame, Traveller, T> play)
    {
        using var game = new TestGame(ZentoriaGame.FirstScene, prepare: app =>
        {
            app.Services.Add<TimeProvider>(clock);
            app.Services.Add<IFiles>(files);
            app.Services.Add(new Preferences(files));
        });
        try
        {
            return play(game, new Traveller(game, way));
        }
        catch
        {
            game.Screenshot($"road-{way}-stuck");
            throw;
        }
    }

    static (string Scene, Vector3 Place, int Words, int Stars) StateOf(TestGame game) => (
        game.App.Scenes.Active.Path,
        game.Find("Player").Transform.Position,
        Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").WordCount,
        Asset<BattleSavedDataHolder>("saves/battles").GetBattleStarsRecap().Stars);
}
