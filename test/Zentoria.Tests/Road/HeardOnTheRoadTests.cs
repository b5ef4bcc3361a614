/*
 * Plays the first hour with the mouse and then judges the record of sounds, picked out by the
 * beginning of their clip addresses. Steps, sentences, kana and jingles each have rules for
 * spacing, loudness or being heard to the end. Most rules compare neighbours in the record, so
 * they rest on its entries being in the order of their starts.
 */
using Xunit;

namespace Zentoria.Tests.Road;

/// <summary>What the game really plays from the title to the end of the first lessons.</summary>
public sealed class HeardOnTheRoadTests
{
    [Fact]
    public void StepsKeepTheirBeatSentencesAreSaidWholeAndJinglesEnd()
    {
        using var game = new TestGame(ZentoriaGame.FirstScene);
        var player = new Traveller(game, Way.Mouse);
        var hour = new FirstHour(game, player);
        hour.Begin();
        hour.PlayUntil("trolleyWords");
        game.Seconds(6);
        var heard = game.Sounds.Entries;

        var steps = heard.Where(static x => x.Clip.Address.StartsWith("effects/step_", StringComparison.Ordinal)).ToArray();
        // Assert.All also passes on an empty list, so enough steps must be there first.
        Assert.True(steps.Length > 20);
        Assert.All(steps, static x => Assert.InRange(x.Gain, 0.06f, 0.2f));
        // Pairs each step with the next: starts at 0, 0.5 and 1 give the pairs 0 and 0.5, then 0.5
        // and 1.
        Assert.All(steps.Zip(steps.Skip(1)), static x =>
        {
            Assert.True(x.Second.Start - x.First.Start > 0.38, $"{x.First} is followed at once by {x.Second}");
            Assert.NotEqual(x.First.Clip, x.Second.Clip);
        });

        var sentences = heard.Where(static x => x.Clip.Address.StartsWith("Sentences/", StringComparison.Ordinal)).ToArray();
        Assert.NotEmpty(sentences);
        Assert.All(sentences, static x => Assert.False(x.WasCut, $"{x}"));
        // Nobody hears あ, い and う on the way to え.
        var kana = heard.Where(static x => x.Clip.Address.StartsWith("Kana/", StringComparison.Ordinal)).ToArray();
        Assert.NotEmpty(kana);
        Assert.All(kana.Zip(kana.Skip(1)), static x => Assert.True(x.Second.Start - x.First.Start > 0.3, $"{x.First} and {x.Second}"));
        Assert.Contains(heard, static x => x.Clip.Address == "effects/voice_deep");
        Assert.Contains(heard, static x => x.Clip.Address == "effects/voice_calm");

        var jingles = heard.Where(static x => x.Clip.Address.StartsWith("jingles/", StringComparison.Ordinal)).ToArray();
        var ends = jingles.Where(static x => x.Clip.Address == "jingles/lesson_done").ToArray();
        Assert.NotEmpty(ends);
        Assert.All(ends, end =>
        {
            // The word nearest before the jingle; Last throws if no word or verb came earlier.
            var lastWord = heard.Last(
                x => x.Start < end.Start
                    && (x.Clip.Address.StartsWith("Words/", StringComparison.Ordinal) || x.Clip.Address.StartsWith("Verbs/", StringComparison.Ordinal)));
            Assert.False(lastWord.WasCut, $"{lastWord} before {end}");
        });
        Assert.All(jingles, static x => Assert.False(x.WasCut, $"{x}"));
        // A jingle may begin at most 0.05 before the previous one ends: after one that starts at
        // 10 and is heard for 2, the next may start from 11.95 on.
        Assert.All(jingles.Zip(jingles.Skip(1)), static x => Assert.True(x.Second.Start >= x.First.Start + x.First.Heard - 0.05, $"{x.First} and {x.Second}"));
    }
}
