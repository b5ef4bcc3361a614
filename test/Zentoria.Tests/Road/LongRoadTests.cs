using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Save.Player;

namespace Zentoria.Tests.Road;

public sealed class FromRitsurinTests : LongRoadTests
{
    [Fact]
    public void TheStoryLeadsOn() => Play("ritsurin", "showPhoto", "p1g10", from: "showPhoto", to: "guestBook");
}

public sealed class FromKonpiraTests : LongRoadTests
{
    [Fact]
    public void TheStoryLeadsOn() => Play("konpira", "konpirasan", "p1g15", from: "walkingStick", to: "marugameMasterLesson");
}

public sealed class FromMarugameTests : LongRoadTests
{
    [Fact]
    public void TheStoryLeadsOn() => Play("marugame", "kourakuen", "p2g1", from: "seaTrain", to: "lanternDuel");
}

public sealed class FromKibitsuTests : LongRoadTests
{
    [Fact]
    public void TheStoryLeadsOn() => Play("roadKibitsu", "roadKibitsu", "p2g16", from: "p2g16", to: "emptyBed");
}

public sealed class FromDaisenTests : LongRoadTests
{
    [Fact]
    public void TheStoryLeadsOn() => Play("daisen", "daisen", "p3g1", from: "wrongBath", to: "welcomeHome");
}

public sealed class BesideTheRoadTests : LongRoadTests
{
    [Fact]
    public void WhatLiesThereCanBeDoneAfterTheEnd()
    {
        using var game = Begin("takamatsu", static x => x.OfType<WordLessonData>(), static () => Journey.MainQuests);
        Journey.HearScenesOnTheWay(LongRoad.Detours);
        Play(game, static road => road.PlayDetours());
    }
}

/// <summary>The story after the garden. Each part is a class of its own, so that they are played side by side.</summary>
public abstract class LongRoadTests
{
    /// <param name="next">The first quest, or objective, that is not done yet.</param>
    protected static void Play(string scene, string next, string lesson, string from, string to)
    {
        using var game = Begin(scene, x => x.TakeWhile(x => x.Key != lesson), () => Journey.StepsUntil(next));
        Play(game, road => road.Play(from, to));
    }

    protected static void Play(TestGame game, Action<LongRoad> play)
    {
        var road = new LongRoad(game, new Traveller(game, Way.Keyboard));
        play(road);
        Assert.True(road.Troubles.Count == 0, string.Join("\n", road.Troubles));
    }

    protected static TestGame Begin(string scene, Func<IEnumerable<LessonData>, IEnumerable<LessonData>> known, Func<IEnumerable<string>> done)
    {
        var game = new TestGame(scene);
        Asset<CharacterNameSavedDataHolder>("saves/playerName").ChangeName("Mika");
        var lessons = Asset<LessonsSavedDataHolder>("saves/lessons");
        foreach (var lesson in known(Asset<LessonDataList>("lessons/all").Value)) lessons.CompleteLesson(lesson, save: false);
        Journey.Do(done());
        return game;
    }
}
