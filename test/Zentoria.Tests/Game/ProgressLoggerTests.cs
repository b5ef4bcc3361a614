using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Review;
using Zentoria.Exams.Battles;
using Zentoria.Save.Player;
using Zentoria.Story.CutScenes;
using Zentoria.Tests.Toolkit;
using Zentoria.Toolkit.Analytics;

namespace Zentoria.Tests.Game;

public sealed class ProgressLoggerTests : IDisposable
{
    readonly TestGame game = new();
    readonly RecordingAnalytics reports = new();

    public ProgressLoggerTests() => AnalyticsManager.Instance.Install(reports);

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatThePlayerAchievesIsReportedOnce()
    {
        var lessons = Asset<LessonsSavedDataHolder>("saves/lessons");
        lessons.CompleteLesson(Asset<LessonData>("lessons/p0g1"), save: false);
        lessons.CompleteLesson(Asset<LessonData>("lessons/p0g1"), save: false);
        BattleEvents.Instance.BattleFinished(won: false, Asset<BattleData>("battles/book/father"));
        Asset<SmartTestSavedDataHolder>("dictionary-saves/smartTests").IncrementSmartTest(1);
        Assert.Equal(["LessonCompletion p0g1", "Battle father False", "SmartTest"], reports.Events);
    }

    [Fact]
    public void TheEndIsReportedWithTheTimeItTook()
    {
        var duration = Asset<GameDurationSavedDataHolder>("saves/duration");
        var cutScenes = Asset<CutSceneSavedDataHolder>("saves/cutScenes");
        (long Seconds, string Name)[] cases =
        [
            (1800, "-30min"), (1801, "30min-1h"), (3600, "30min-1h"), (3601, "1h-2h"), (36000, "9h-10h"), (36001, "10h-15h"), (72001, "20h-30h"),
            (180000, "40h-50h"), (180001, "+50h"),
        ];
        foreach (var (seconds, name) in cases)
        {
            duration.IncrementGameDuration(seconds - (long)duration.Duration.TotalSeconds, save: false);
            cutScenes.Unload();
            cutScenes.MarkAsSeen(Asset<CutSceneData>("gameScenes/landing1"));
            cutScenes.MarkAsSeen(Asset<CutSceneData>("gameScenes/credits1"));
            cutScenes.MarkAsSeen(Asset<CutSceneData>("gameScenes/credits1"));
            Assert.Equal((seconds, $"GameCompletion {name}"), (seconds, Assert.Single(reports.Events)));
            reports.Events.Clear();
        }
    }
}
