using Xunit;

namespace Zentoria.Tests.Dictionary;

/// <summary>The habit as a whole: whoever does what the game proposes keeps what they learn. The bench's <c>learner</c> shows sixty days of it.</summary>
public sealed class LearnerTests
{
    const int days = 32, firstDaysAway = 15, lastDayAway = 19, daysToMaster = 21;

    [Fact]
    public void WhatIsLearntInHalfAnHourADayStaysLearnt()
    {
        using var game = new TestGame { IsDrawn = false };
        var learner = new Learner(game.App);
        var played = Enumerable.Range(0, days).Where(static x => x is < firstDaysAway or > lastDayAway).Select(learner.Play).ToArray();

        var reviewsOfHalfADay = Learner.Day / 2 / (played.Aggregate(TimeSpan.Zero, static (sum, x) => sum + x.Reviewing) / played.Sum(static x => x.Asked));
        Assert.All(played, day =>
        {
            Assert.InRange(day.Reviewing, TimeSpan.Zero, Learner.Day / 2);
            Assert.InRange(day.Waiting, 0, reviewsOfHalfADay);
        });
        // Nobody masters a word in less than two weeks, and most words are forgotten once on the way.
        var early = played.Last(static x => x.Number < days - daysToMaster).Words;
        Assert.True(played[^1].Mastered >= early / 2, $"{played[^1].Mastered} of {early} words are mastered");
        Assert.True(played[^1].Words > early * 1.5, $"{played[^1].Words} words are too few, {early} were known early on");
    }
}
