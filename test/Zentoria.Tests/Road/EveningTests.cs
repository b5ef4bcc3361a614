using Xunit;
using Zentoria.Interface.SceneLoading;
using Zentoria.World.Interaction;

namespace Zentoria.Tests.Road;

/// <summary>The story is left and continued after every step: everybody and every way is there as before, and the next step can be done.</summary>
public sealed class EveningTests
{
    [Fact]
    public void TheStoryGoesOnTheNextDay() => Play("konpira", "konpirasan", "walkingStick", "fullHouse");

    /// <summary>Takes some minutes.</summary>
    [Theory(Explicit = true)]
    [InlineData("konpira", "konpirasan", "walkingStick", "marugameMasterLesson")]
    [InlineData("marugame", "kourakuen", "seaTrain", "lanternDuel")]
    [InlineData("roadKibitsu", "roadKibitsu", "p2g16", "emptyBed")]
    [InlineData("daisen", "daisen", "wrongBath", "welcomeHome")]
    public void TheWholeStoryGoesOnTheNextDay(string scene, string quest, string from, string to) =>
        Play(scene, quest, from, to);

    static void Play(string scene, string quest, string from, string to)
    {
        var journey = new Journey();
        journey.Begin(scene, () => Journey.Do(Journey.MainQuests.TakeWhile(x => x != quest)));
        var troubles = new List<string>();
        string[]? before = null;
        var last = "";
        foreach (var aim in LongRoad.Aims(from, to))
        {
            using var game = journey.Continue();
            var player = new Traveller(game, Way.Keyboard);
            player.Attend();
            if (before is not null && Present(game) is var now && !now.SequenceEqual(before))
                troubles.Add($"after {last}, gone: {string.Join(", ", before.Except(now))}; new: {string.Join(", ", now.Except(before))}");
            var road = new LongRoad(game, player);
            road.Play(aim, aim);
            troubles.AddRange(road.Troubles);
            player.Attend();
            game.Seconds(1);
            (before, last) = (Present(game), aim);
        }
        Assert.True(troubles.Count == 0, string.Join("\n", troubles));
    }

    static string[] Present(TestGame game) =>
    [
        game.App.Scenes.Active.Path,
        .. game.App.Scenes.FindComponents<IInteractable>().Where(static x => x.Transform.Object.ActiveInHierarchy).Select(static x => x.Transform.Object.Name)
            .Concat(game.App.Scenes.Active.Roots.SelectMany(static x => x.GetAllInChildren<SceneTeleporter>()).Select(static x => x.Object.Name)).Distinct().Order(),
    ];
}
