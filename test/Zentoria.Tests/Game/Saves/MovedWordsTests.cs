using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Tests.Road;

namespace Zentoria.Tests.Game.Saves;

/// <summary>A journey that had learnt the words up to p2g14 when other lessons taught them, and has slept since.</summary>
public sealed class MovedWordsTests
{
    const string slowly = "K00501", tomato = "K01129", firstOfTheMonth = "K00889", cup = "K01201";

    static readonly (int From, int To)[] learnt =
        [(1, 501), (559, 559), (997, 1006), (1051, 1051), (1126, 1129), (1136, 1144), (1146, 1146), (1148, 1148), (1153, 1164)];

    [Fact]
    public void WhoeverHadALessonKnowsWhatItTeachesNowAndWhatItTaughtThen()
    {
        string[] known = [.. learnt.SelectMany(static x => Enumerable.Range(x.From, x.To - x.From + 1)).Select(static x => $"K{x:00000}")];
        var journey = new Journey();
        string[] lessons = [];
        journey.Begin("kurashiki", () =>
        {
            var (finished, reviews) = (Asset<LessonsSavedDataHolder>("saves/lessons"), Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews"));
            var all = Asset<LessonDataList>("lessons/all").Value;
            var had = all[..(Array.FindIndex(all, static x => x.Key == "p2g14") + 1)];
            lessons = [.. had.Select(static x => x.Key)];
            foreach (var lesson in had) finished.CompleteLesson(lesson, save: false);
            foreach (var word in known) reviews.AddNewWord(word, save: false);
            journey.Clock.Now += TimeSpan.FromDays(2);
            reviews.NotifySuccess(slowly, isSuccess: true, save: false);
            finished.Save();
            reviews.Save();
        });

        for (var time = 0; time < 2; time++)
        {
            using var game = journey.Continue();
            var (words, reviews) = (Asset<WordsSavedDataHolder>("dictionary-saves/discoveries"),
                Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews"));
            var taught = Asset<JapaneseWordDictionary>("dictionary/words").GetWordsKeysFromLessons(lessons);
            Assert.True(taught.IsSupersetOf([firstOfTheMonth, cup]));
            Assert.DoesNotContain(taught, static x => x is slowly or tomato);
            Assert.All(taught.Union(known), x => Assert.True(words.IsDiscovered(x) && reviews.IsUnlocked(x), x));
            Assert.Equal((false, true), (reviews.Get(slowly)!.IsNew(), reviews.Get(firstOfTheMonth)!.IsNew()));
            Assert.Equal(lessons, Asset<LessonsSavedDataHolder>("saves/lessons").GetLessonsFinished().Reverse().Select(static x => x!.Key));
        }
    }
}
