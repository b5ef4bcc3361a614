/*
 * Plays a row of aims with a new game for each, all on the same journey, so that whatever one game
 * leaves behind must come back from the files. Present describes the world as a list of texts at
 * the end of each game and again at the start of the next, and the two lists must be equal.
 * Differences and the troubles of the road are gathered over all aims and reported together at the
 * end.
 */
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Battles.World;
using Zentoria.Game.Places;
using Zentoria.Interface.SceneLoading;
using Zentoria.Lessons;
using Zentoria.World.Interaction;

namespace Zentoria.Tests.Road;

/// <summary>
/// The journey is left and continued after every step: everybody, every way and every mark is there as before, and the next step
/// can be done.
/// </summary>
public sealed class EveningTests
{
    /// <summary>
    /// xUnit creates the class anew for each test, so no row sees the files of another.
    /// </summary>
    readonly Journey journey = new();

    [Fact]
    public void TheStoryGoesOnTheNextDay() => PlayStory("konpira", "konpirasan", "walkingStick", "fullHouse");

    /// <summary>Takes some minutes.</summary>
    [Theory(Explicit = true)]
    [InlineData("konpira", "konpirasan", "walkingStick", "marugameMasterLesson")]
    [InlineData("marugame", "kourakuen", "seaTrain", "lanternDuel")]
    [InlineData("roadKibitsu", "roadKibitsu", "p2g16", "emptyBed")]
    [InlineData("daisen", "daisen", "wrongBath", "welcomeHome")]
    public void TheWholeStoryGoesOnTheNextDay(string scene, string quest, string from, string to) => PlayStory(scene, quest, from, to);

    [Theory]
    [InlineData("emptySeats", "applause")]
    [InlineData("emptySeats", "oneShort", Explicit = true)]
    public void WhatLiesBesideTheRoadGoesOnTheNextDay(string from, string to)
    {
        journey.BeginAfterTheEnd();
        var aims = LongRoad.Detours;
        // The end of a range is exclusive, hence the 1 that keeps the last aim in.
        Play(aims[Array.IndexOf(aims, from)..(Array.IndexOf(aims, to) + 1)], static (road, aim) => road.PlayDetour(aim));
    }

    void PlayStory(string scene, string quest, string from, string to)
    {
        // Does the main quests that come before the given one, which itself stays open.
        journey.Begin(scene, () => Journey.Do(Journey.MainQuests.TakeWhile(x => x != quest)));
        Play(LongRoad.Aims(from, to), static (road, aim) => road.Play(aim, aim));
    }

    void Play(string[] aims, Action<LongRoad, string> play)
    {
        var troubles = new List<string>();
        string[]? before = null;
        var last = "";
        var marks = new HashSet<string>();
        foreach (var aim in aims)
        {
            // Disposed at the end of each round, so the old game is gone before the next one
            // continues.
            using var game = journey.Continue();
            var player = new Traveller(game, Way.Keyboard);
            // The same two calls come before both snapshots, so that they show the world at a
            // comparable moment.
            player.Attend();
            game.Seconds(1);
            if (before is not null && Present(game) is var now && !now.SequenceEqual(before))
                troubles.Add($"after {last}, gone: {string.Join(", ", before.Except(now))}; new: {string.Join(", ", now.Except(before))}");
            var road = new LongRoad(game, player);
            play(road, aim);
            troubles.AddRange(road.Troubles);
            player.Attend();
            game.Seconds(1);
            (before, last) = (Present(game), aim);
            // Keeps the lines about lessons from all rounds. Without a single one, the snapshots
            // would agree about lessons merely because there were none, which is what the check
            // after the loop rules out.
            marks.UnionWith(before.Where(static x => x.Contains(" teaches ", StringComparison.Ordinal)));
        }
        Assert.NotEmpty(marks);
        Assert.True(troubles.Count == 0, string.Join("\n", troubles));
    }

    /// <summary>
    /// The first three lines have fixed places, and the names after them are made distinct and
    /// sorted, so the order in which objects are found does not count. Several objects with one
    /// name make one line.
    /// </summary>
    static string[] Present(TestGame game) =>
    [
        game.App.Scenes.Active.Path,
        $"on the map: {Asset<LocationDataReactiveDataHolder>("places/current").Value?.Key}, one of {Asset<LocationSaveDataHolder>("saves/places").Count}",
        $"to do: {(game.FindOrNone("Objective/Words") is { } words ? words.Get<Text>()!.Value : "nothing")}",
        .. game.App.Scenes.FindComponents<IInteractable>().Where(static x => x.Transform.Object.ActiveInHierarchy).Select(static x => x.Transform.Object.Name)
            .Concat(game.App.Scenes.Active.Roots.SelectMany(static x => x.GetAllInChildren<SceneTeleporter>()).Select(static x => x.Object.Name))
            .Concat(game.App.Scenes.FindComponents<LessonReactiveDataContainer>().Where(static x => x.Object.Parent is not null)
                .Select(static x => $"{x.Object.Parent!.Name} teaches {x.Value?.Key}"))
            .Concat(game.App.Scenes.FindComponents<BattleVisualIndicator>().Where(static x => x.Object.Parent is not null)
                .Select(static x => $"{x.Object.Parent!.Name} waits for a battle"))
            .Distinct().Order(),
    ];
}
