using Xunit;

namespace Zentoria.Tests.Dictionary;

/// <summary>
/// The habit as a whole: whoever does what the game proposes keeps what they learn. The bench's <c>learner</c> shows sixty days of it.
/// Everybody has some luck with what they forget, and new content shuffles it: the mean of several learners counts.
/// </summary>
public sealed class LearnerTests
{
    [Fact]
    public void WhatIsLearntInHalfAnHourADayStaysLearnt()
    {
        var learners = Play(LearnerHabits.Ordinary with { IsAway = static day => day is >= 15 and <= 19 }, days: 32, learners: 8);
        // Nobody masters a word in less than two weeks, and most words are forgotten once on the way.
        Assert.InRange(learners.Average(static x => x[^1].Mastered), 80, double.PositiveInfinity);
        Assert.InRange(learners.Average(static x => x[^1].Words), 240, double.PositiveInfinity);
        // Old words take about half an evening, no more, and what waits is no heap, not even after some days away.
        Assert.InRange(learners.Average(static x => x.Max(static day => day.Reviewing.TotalMinutes)), 0, 16.5);
        Assert.InRange(learners.Average(static x => x.Max(static day => day.Waiting)), 0, 100);
    }

    /// <param name="kept">Words that would still be known a month after sixty days. The bench shows some more.</param>
    [Theory]
    [InlineData("slow", 78)]
    [InlineData("keen", 490)]
    [InlineData("three weeks away", 165)]
    [InlineData("stops at enough", 230)]
    [InlineData("only words of today", 200)]
    public void WhoeverFollowsTheTeachersKeepsWhatTheyLearn(string name, int kept)
    {
        var learners = Play(LearnerHabits.All[name], days: 60, learners: 3);
        Assert.InRange(learners.Average(static x => x[^1].Kept), kept, double.PositiveInfinity);
    }

    /// <returns>The evenings of each.</returns>
    static LearnerDay[][] Play(LearnerHabits habits, int days, int learners) => [.. Enumerable.Range(1, learners).Select(seed =>
    {
        using var game = new TestGame();
        var learner = new Learner(game.App, habits, seed);
        return Enumerable.Range(0, days).Where(x => !habits.IsAway(x)).Select(learner.Play).ToArray();
    })];
}
