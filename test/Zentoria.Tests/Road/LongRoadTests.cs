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
        using var game = new TestGame(scene) { IsDrawn = false };
        var lessons = ContentLibrary.Current.Get<LessonsSavedDataHolder>("saves/lessons");
        foreach (var done in ContentLibrary.Current.Get<LessonDataList>("lessons/all").Value.TakeWhile(x => x.Key != lesson)) lessons.CompleteLesson(done, save: false);
        var quests = ContentLibrary.Current.Get<QuestSaveDataHolder>("saves/quests");
        foreach (var done in ContentLibrary.Current.Get<QuestArrayDataHolder>("quests/all").Value.TakeWhile(x => x.Key != quest)) quests.CompleteQuest(done, save: true);
        var road = new LongRoad(game, new Traveller(game, Way.Keyboard));
        road.Play(from, to);
        Assert.True(road.Troubles.Count == 0, string.Join("\n", road.Troubles));
    }
}
