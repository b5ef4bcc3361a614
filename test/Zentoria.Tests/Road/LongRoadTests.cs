using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Lessons;
using Zentoria.Story.Quests;
using Zentoria.Testing;

namespace Zentoria.Tests.Road;

/// <summary>The story after the garden, in four parts so that each says soon what is wrong with it.</summary>
public class LongRoadTests
{
    [Theory]
    [InlineData("konpira", "konpirasan", "p1g15", "walkingStick", "marugameMasterLesson")]
    [InlineData("marugame", "kourakuen", "p2g1", "seaTrain", "lanternDuel")]
    [InlineData("roadKibitsu", "roadKibitsu", "p2g16", "p2g16", "emptyBed")]
    [InlineData("daisen", "daisen", "p3g1", "wrongBath", "welcomeHome")]
    public void TheStoryLeadsOn(string scene, string quest, string lesson, string from, string to)
    {
        using var game = Begin(scene, x => x.TakeWhile(x => x.Key != lesson), x => x.TakeWhile(x => x.Key != quest));
        var road = new LongRoad(game, new Traveller(game, Way.Keyboard));
        road.Play(from, to);
        Assert.True(road.Troubles.Count == 0, string.Join("\n", road.Troubles));
    }

    [Fact]
    public void WhatLiesBesideTheRoadCanBeDoneAfterItsEnd()
    {
        using var game = Begin("takamatsu", static x => x.OfType<WordLessonData>(), static x => x.Where(static x => !x.IsOptional));
        var road = new LongRoad(game, new Traveller(game, Way.Keyboard));
        road.PlayDetours();
        Assert.True(road.Troubles.Count == 0, string.Join("\n", road.Troubles));
    }

    static TestGame Begin(string scene, Func<IEnumerable<LessonData>, IEnumerable<LessonData>> known, Func<IEnumerable<Quest>, IEnumerable<Quest>> completed)
    {
        var game = new TestGame(scene) { IsDrawn = false };
        var lessons = ContentLibrary.Current.Get<LessonsSavedDataHolder>("saves/lessons");
        foreach (var lesson in known(ContentLibrary.Current.Get<LessonDataList>("lessons/all").Value)) lessons.CompleteLesson(lesson, save: false);
        var quests = ContentLibrary.Current.Get<QuestSaveDataHolder>("saves/quests");
        foreach (var quest in completed(ContentLibrary.Current.Get<QuestArrayDataHolder>("quests/all").Value)) quests.CompleteQuest(quest, save: true);
        return game;
    }
}
