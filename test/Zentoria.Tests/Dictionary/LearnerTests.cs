using Xunit;

namespace Zentoria.Tests.Dictionary;

/// <summary>The habit as a whole: whoever does what the game proposes keeps what they learn. The bench's <c>learner</c> shows sixty days of it.</summary>
public sealed class LearnerTests
{
    const int days = 32, firstDaysAway = 15, lastDayAway = 19, daysToMaster = 21;

    static readonly TimeSpan evening = TimeSpan.FromMinutes(LearnerHabits.Ordinary.Minutes);

    /// <summary>Some of them have bad luck with what they forget.</summary>
    [Fact]
    public void WhatIsLearntInHalfAnHourADayStaysLearnt()
    {
        var learners = Enumerable.Range(1, 8).Select(Play).ToArray();

        // Nobody masters a word in less than two weeks, and most words are forgotten once on the way.
        Assert.True(learners.Sum(static x => x.Mastered) >= learners.Sum(static x => x.Early) / 2,
            $"mastered, of those known early: {string.Join(", ", learners)}");
        // And new ones keep coming.
        Assert.True(learners.Sum(static x => x.Words) > learners.Sum(static x => x.Early) * 1.5, $"too few words came later: {string.Join(", ", learners)}");
    }

    /// <param name="kept">Words that would still be known a month after sixty days. The bench shows some more; new content shifts them a little.</param>
    [Theory]
    [InlineData("slow", 78)]
    [InlineData("keen", 490)]
    [InlineData("three weeks away", 165)]
    [InlineData("stops at enough", 230)]
    [InlineData("only words of today", 200)]
    public void WhoeverFollowsTheTeachersKeepsWhatTheyLearn(string name, int kept)
    {
        using var game = new TestGame();
        var habits = LearnerHabits.All[name];
        var learner = new Learner(game.App, habits);
        var evenings = Enumerable.Range(0, 60).Where(x => !habits.IsAway(x)).Select(learner.Play).ToArray();
        Assert.InRange(evenings[^1].Kept, kept, evenings[^1].Words);
    }

    static (int Mastered, int Early, int Words) Play(int seed)
    {
        using var game = new TestGame();
        var learner = new Learner(game.App, seed: seed);
        var played = Enumerable.Range(0, days).Where(static x => x is < firstDaysAway or > lastDayAway).Select(learner.Play).ToArray();

        var reviewsOfHalfADay = evening / 2 / (played.Aggregate(TimeSpan.Zero, static (sum, x) => sum + x.Reviewing) / played.Sum(static x => x.Asked));
        Assert.All(played, day =>
        {
            // Half of it, and a little more for whoever comes back after some days. More may be left over on that evening.
            Assert.InRange(day.Reviewing, TimeSpan.Zero, evening * .55);
            Assert.InRange(day.Waiting, 0, reviewsOfHalfADay * (day.Number == lastDayAway + 1 ? 1.5 : 1));
        });
        var early = played.Last(static x => x.Number < days - daysToMaster).Words;
        return (played[^1].Mastered, early, played[^1].Words);
    }
}
