using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Scenes;
using Zentoria.Lessons.Running;
using Zentoria.Lessons.Views;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Lessons;

public sealed class LessonPlayTests
{
    [Fact]
    public void EveryPlaceOfTheWorldCanTeach()
    {
        using var game = new TestGame("airport", 320, 180);
        GameOptions.Instance.SkipLessons.SetValue(true);
        game.App.Scenes.LoadNow("ritsurin", SceneLoadMode.Single);
        game.Frames(2);

        var saved = Asset<LessonsSavedDataHolder>("saves/lessons");
        LessonManager.Instance!.StartLesson(Asset<LessonData>("lessons/p1g10"), allowSkip: true);
        game.Seconds(.5);
        Assert.True(saved.IsLessonFinished("p1g10"));
        Assert.Equal("ritsurin", LessonManager.Instance.Object.Scene!.Path);
    }

    /// <summary>The stewardess offers one that the form at the airport needs, too.</summary>
    [Theory]
    [InlineData("plane", "iwasa")]
    [InlineData("airport", "kunita")]
    public void WhoeverOffersALessonTeachesIt(string place, string teacher)
    {
        using var game = new TestGame(place, 320, 180);
        Assert.Equal(teacher, Asset<LessonData>("lessons/kaQuestion").NPC!.Key);
    }

    /// <summary>“Ten fingers, ten words!” is only the beginning.</summary>
    [Fact]
    public void WhoeverOffersSoManyWordsTeachesThem()
    {
        string[] numbers = ["six", "seven", "eight", "nine", "ten", "eleven", "twelve", "thirteen", "fourteen"];
        using var game = new TestGame("empty", 320, 180);
        var words = Asset<JapaneseWordDictionary>("dictionary/words");
        var offers = (
            from place in Asset<TalkBook>("talks").Places
            from talk in place.Blocks
            where talk.Answers.Length > 0
            let offered = Regex.Match(string.Concat(place.Talk(talk.Key)?.GetTexts() ?? []), @"(\w+) words\b(?!!)").Groups[1].Value
            from taught in place.StartsBehind(talk).Where(static x => x[0] == "lesson").Select(x => words.GetWordsFromLesson(x[1])).OfType<DictionaryEntry[]>()
            where numbers.Contains(offered)
            select (Talk: $"{place.Key}/{talk.Key}", Offered: offered, Taught: numbers[taught.Length - 6])).ToArray();
        Assert.NotEmpty(offers);
        Assert.All(offers, static x => Assert.True(x.Offered == x.Taught, x.ToString()));
    }
}
