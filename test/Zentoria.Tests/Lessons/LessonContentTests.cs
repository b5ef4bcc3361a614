using Xunit;
using Zentoria.Lessons.Views;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons;
using Zentoria.Lessons.Exercices;

namespace Zentoria.Tests.Lessons;

/// <summary>The course as it is written.</summary>
public sealed class LessonContentTests : IDisposable
{
    readonly LessonGame game = new();

    LessonData[] All => Asset<LessonDataList>("lessons/all").Value;

    public void Dispose() => game.Dispose();

    [Fact]
    public void EveryLessonHasATitleATeacherAndSomethingToTeach()
    {
        Assert.Equal(All.Length, All.Select(static x => x.Key).Distinct().Count());
        Assert.All(All, x =>
        {
            Assert.NotNull(x.NPC);
            Assert.NotEqual(x.Title.Key, x.Title.ToString());
            switch (x)
            {
                case WordLessonData words:
                    var taught = game.All.Words.GetWordsFromLesson(words);
                    Assert.NotEmpty(taught);
                    Assert.Equal(taught.Any(static word => word.IsGrammar), words.HasGrammar);
                    break;
                case SingleTopicLessonData topic:
                    Assert.NotEqual(topic.Key, topic.Description);
                    Assert.DoesNotContain(null, topic.ExempleSentences);
                    Assert.Equal(topic.IsGrammar, topic.ExempleSentences.Length > 0);
                    break;
                case SceneRelatedLessonData scene:
                    Assert.Same(scene, Asset<LessonDataList>("lessons/all").GetLessonFromScene(scene.ScenePath));
                    break;
            }
        });
    }

    [Fact]
    public void WhoeverTakesEveryLessonInOrderCanFinishIt()
    {
        foreach (var lesson in All)
        {
            foreach (var exercise in game.Exercises(lesson))
            {
                if (exercise is TextAnswerBasedExercice typed) Assert.NotEqual("", typed.GetCorrectAnswer());
                if (exercise is WriteConjugationFormExercice drill)
                    Assert.False(drill.ConjugatedEntryQuestion.Reading == drill.Answer, $"{lesson.Key}: {drill.Answer} is asked for itself.");
                exercise.Prepare();
                exercise.AutoFinish();
                Assert.True(exercise.IsFinished());
            }
            if (lesson is WordLessonData or SingleTopicLessonData { IsGrammar: true } or ConjugationLessonData) Assert.NotEmpty(game.Exercises(lesson));
            LessonGame.Events.LessonFinished(success: true, lesson);
            game.Saved.CompleteLesson(lesson, save: false);
        }
        Assert.All(Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value, x => Assert.True(game.All.Conjugations.IsUnlocked(x), x.Key));
        Assert.All(game.All.Words.GetValues().Where(static x => !x.IsNotInLesson), x => Assert.True(game.All.Discoveries.IsDiscovered(x.Key), x.Key));
    }

    /// <summary>The plain past of おとさない could be おとした or おとさなかった. From て one learns た.</summary>
    [Fact]
    public void ADrillShowsNoFormThatCouldKeepItsSense() => Assert.All(
        All.OfType<ConjugationLessonData>().SelectMany(static x => x.Exercices,
            static (x, drill) => (x.Key, drill.OriginForm.Form, Wanted: drill.DestinationForm.Form)),
        static x => Assert.True(!x.Form.HasSenseOfItsOwn || x.Form.AudioTag == "te" || x.Form.IsNegative && x.Wanted.IsNegative,
            $"{x.Key}: {x.Form.FullText} to {x.Wanted.FullText}"));

    [Theory]
    [InlineData("p1g1", new[] { LessonCategory.Vocabulary })]
    [InlineData("p0g1", new[] { LessonCategory.Vocabulary, LessonCategory.Grammar })]
    [InlineData("teForm", new[] { LessonCategory.Conjugation })]
    [InlineData("desu", new[] { LessonCategory.Other, LessonCategory.Grammar })]
    [InlineData("razezu", new[] { LessonCategory.Other })]
    [InlineData("bath", new[] { LessonCategory.Other })]
    public void LessonsHaveCategories(string lesson, LessonCategory[] expected)
    {
        Assert.Equal(expected, game.Lesson(lesson).GetCategories());
        var library = Asset<LessonCategoryDataLibrary>("lessons/categories");
        Assert.All(expected, x => Assert.True(library.GetLabel(x)?.ToString() is { Length: > 0 } && library.GetColorMaterial(x) is not null));
    }

    [Theory]
    [InlineData("en-US")]
    [InlineData("fr-FR")]
    public void InTheBookNoLessonIsTakenForAnother(string language)
    {
        using var reader = new LessonGame(language);
        Assert.Empty(All.GroupBy(static x => x.Title.ToString()).Where(static x => x.Count() > 1).Select(static x => x.Key));
    }

    [Fact]
    public void TextsFollowTheLanguage()
    {
        using var french = new LessonGame("fr-FR");
        Assert.Equal(("C’est", "Par le hublot"), (french.Lesson("desu").Title.ToString(), french.Lesson("p0g1").Title.ToString()));
    }
}
