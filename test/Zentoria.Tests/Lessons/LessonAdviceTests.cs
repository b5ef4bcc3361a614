using R3;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Exams;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;

namespace Zentoria.Tests.Lessons;

public sealed class LessonAdviceTests
{
    const string lesson = "p1g16";

    [Fact]
    public void NewWordsFollowTheOldOnesThatWereLetIn()
    {
        var journey = new Journey();
        journey.Begin("konpira", LearnAllBefore);
        journey.Clock.Now += TimeSpan.FromDays(3);
        using var game = journey.Continue();
        var player = new Obliging(game);
        player.Attend();
        var reviews = 0;
        using var counting = TestEvents.Instance.OnTestFinished.Subscribe(_ => reviews++);
        StoryStarts.Instance.Start(["lesson", lesson]);
        player.Attend();
        Assert.Equal((1, true), (reviews, StoryConditions.Instance.IsTrue(["lesson", lesson])));
    }

    /// <summary>Somebody who plays in short goes hears it once a day, too.</summary>
    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void WhoeverWantsNewWordsIsNotAskedAgainAfterComingBack(Way way)
    {
        var journey = new Journey();
        journey.Begin("konpira", LearnAllBefore);
        journey.Clock.Now += TimeSpan.FromDays(3);
        var asked = new List<bool>();
        // The third is learnt the next morning.
        foreach (var (next, hoursLater) in new[] { (lesson, 0), ("p1g17", 0), ("p1g18", 23) })
        {
            journey.Clock.Now += TimeSpan.FromHours(hoursLater);
            using var game = journey.Continue();
            var player = new Stubborn(game, way);
            player.Attend();
            StoryStarts.Instance.Start(["lesson", next]);
            player.Attend();
            asked.Add(player.WasAdvised);
            Assert.True(StoryConditions.Instance.IsTrue(["lesson", next]));
        }
        Assert.Equal([true, false, true], asked);
    }

    internal static void LearnAllBefore()
    {
        var (words, reviews) = (Asset<JapaneseWordDictionary>("dictionary/words"), Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews"));
        foreach (var word in Asset<LessonDataList>("lessons/all").Value.OfType<WordLessonData>().TakeWhile(static x => x.Key != lesson)
            .SelectMany(words.GetWordsFromLesson)) reviews.AddNewWord(word.Key, save: false);
        reviews.Save();
        Journey.Do(Journey.StepsUntil("landingWords"));
    }

    /// <summary>Does what teachers advise.</summary>
    sealed class Obliging(TestGame game) : Traveller(game, Way.Mouse)
    {
        protected override void Answer()
        {
            if (Stack.GetLast()?.Name == "advice") Hands.Use("Popup/Confirm");
            else base.Answer();
        }
    }

    /// <summary>Wants new words, whatever teachers advise.</summary>
    sealed class Stubborn(TestGame game, Way way) : Traveller(game, way)
    {
        public bool WasAdvised { get; private set; }

        protected override void Answer()
        {
            if (Stack.GetLast()?.Name != "advice")
            {
                base.Answer();
                return;
            }
            WasAdvised = true;
            Hands.Use("Popup/Cancel");
        }
    }
}
