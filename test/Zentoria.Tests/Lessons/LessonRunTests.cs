using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Sound;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;
using Zentoria.Story.Talks;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Lessons;

/// <summary>How a lesson goes on from page to exercise, and how it ends.</summary>
public sealed class LessonRunTests : IDisposable
{
    readonly LessonGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AWordLessonShowsEachWordThenAsksForItAndTeachesThem()
    {
        game.Begin("p0g2");
        Assert.Equal((LessonState.WordLessonPage, true), (game.State, game.Screen.IsInStack.Value));
        game.Answer(game.Running.ExerciceSequence!.Count);

        Assert.Equal((LessonState.NotStarted, false), (game.State, game.Screen.IsInStack.Value));
        Assert.Equal(["page K00010", "exercise", "page K00011"], game.Told.Take(3));
        Assert.Equal("done p0g2", Assert.Single(game.Told, static x => x.EndsWith("p0g2", StringComparison.Ordinal)));
        Assert.True(game.Saved.IsLessonFinished("p0g2") && game.All.Discoveries.IsDiscovered("K00014") && game.All.Reviews.IsUnlocked("K00014"));
    }

    [Fact]
    public void AnUnfinishedLessonGoesOnWhereItWasLeft()
    {
        game.Begin("p0g1");
        game.Answer(3);
        game.Screen.Close();
        game.Seconds(.1);
        Assert.Equal("left p0g1", game.Told[^1]);
        Assert.Equal(new LessonSavedData("p0g1", 3, 11), game.Saved.GetNotCompletedLesson("p0g1"));
        Assert.False(game.All.Discoveries.IsDiscovered("K00003"));

        game.Begin("p0g1");
        Assert.Same(game.Running.ExerciceSequence!.Exercices[3], game.Running.CurrentExercice.Value);
    }

    /// <summary>No page of an answered word comes again, and no answered sentence.</summary>
    [Fact]
    public void WhereverALessonIsLeftItGoesOnBehindWhatWasAnswered()
    {
        foreach (var lesson in Asset<LessonDataList>("lessons/all").Value.Where(static x => x is not SceneRelatedLessonData))
        {
            var asked = Ask(game.Exercises(lesson));
            if (asked.Length == 0) continue;
            for (var done = 1; done < asked.Length; done++)
            {
                game.Saved.SaveStep(lesson, done, asked.Length);
                game.Begin(lesson);
                var exercises = game.Running.ExerciceSequence!.Exercices;
                Assert.Equal(asked, Ask(exercises));
                var isPageRead = lesson is WordLessonData { SkipWordPages: false } && exercises[done - 1].Topic == exercises[done].Topic;
                Assert.True(game.State.IsLessonPage() != isPageRead, $"{lesson.Key} after {done}");
            }
            game.Saved.SaveStep(lesson, asked.Length, asked.Length);
            game.Begin(lesson);
            Assert.Equal("done " + lesson.Key, game.Told[^1]);
            game.Seconds(.1);
        }

        static (ILessonTopic, string?)[] Ask(Exercice[] exercises) =>
            [.. exercises.Select(static x => (x.Topic, (x as TextAnswerBasedExercice)?.GetCorrectAnswer()))];
    }

    [Fact]
    public void WhoeverLeavesJustAfterAnAnswerHasLeft()
    {
        game.Begin("p0g1");
        game.Running.ContinueLesson();
        game.Running.CurrentExercice.Value!.AutoFinish();
        game.Screen.Close();
        game.Seconds(1);
        Assert.Equal((LessonState.NotStarted, "left p0g1"), (game.State, game.Told[^1]));
        Assert.Equal(1, game.Saved.GetNotCompletedLesson("p0g1")!.NStepFinished);
    }

    [Fact]
    public void TheLastAnswerIsSavedBeforeTheLessonEnds()
    {
        game.Begin("p0g1");
        game.Answer(game.Running.ExerciceSequence!.Count - 1);
        Patience.While(() => game.State.IsLessonPage(), game.Running.ContinueLesson);
        game.Running.CurrentExercice.Value!.AutoFinish();
        Assert.Equal((11, false), (game.Saved.GetNotCompletedLesson("p0g1")!.NStepFinished, game.Saved.IsLessonFinished("p0g1")));
    }

    [Fact]
    public void WhoeverTurnsBackJustAfterAnAnswerReadsInPeace()
    {
        game.Begin("p0g1");
        game.Running.ContinueLesson();
        var answered = game.Running.CurrentExercice.Value!;
        answered.AutoFinish();
        game.Running.BackAction();
        game.Seconds(3);
        Assert.Equal((LessonState.WordLessonPage, answered), (game.State, game.Running.CurrentExercice.Value));
        game.Running.ContinueLesson();
        Assert.NotSame(answered, game.Running.CurrentExercice.Value);
    }

    [Fact]
    public void ALessonWithoutExercisesIsDoneWhenItIsClosed()
    {
        game.Begin("dakuten");
        Assert.Equal(LessonState.LessonExplanationPage, game.State);
        game.Running.ContinueLesson();
        Assert.Equal((LessonState.LessonExplanationPage, 1f), (game.State, game.Running.ExerciceSequence!.GetProgress()));
        game.Screen.Close();
        Assert.Equal(["page", "done dakuten"], game.Told);
    }

    [Theory]
    [InlineData("razezu")]
    [InlineData("desu")]
    [InlineData("p1g5")]
    [InlineData("kagawaMaster")]
    public void SomeLessonsShowOnePageAndThenOnlyAsk(string lesson)
    {
        game.All.Discoveries.UnlockWord("K00041", save: false);
        game.Begin(lesson);
        game.Answer(game.Running.ExerciceSequence!.Count);
        Assert.Single(game.Told, static x => x.StartsWith("page", StringComparison.Ordinal));
        Assert.Equal("done " + lesson, game.Told[^1]);
    }

    [Fact]
    public void PagesCanBeTurnedBackAndForth()
    {
        game.Begin(game.Lesson("p0g2").With("lessonContent", new Optional<GameText>(GameText.FromText("Listen!"))));
        Assert.Equal(LessonState.LessonExplanationPage, game.State);
        game.Answer(2);
        var topics = game.Running.ExerciceSequence!.Exercices.Select(static x => x.Topic).Distinct().ToArray();
        Assert.Equal((LessonState.WordLessonPage, topics[2]), (game.State, game.Running.CurrentTopic.Value));

        game.Running.ContinueLesson();
        game.Running.BackAction();
        Assert.Equal((LessonState.WordLessonPage, topics[2]), (game.State, game.Running.CurrentTopic.Value));
        game.Running.BackAction();
        game.Running.BackAction();
        Assert.True(game.Running.IsFirstTopic(game.Running.CurrentTopic.Value));
        game.Running.BackAction();
        Assert.Equal(LessonState.LessonExplanationPage, game.State);

        for (var i = 0; i < 3; i++) game.Running.ContinueLesson();
        Assert.Equal((LessonState.WordLessonPage, topics[2]), (game.State, game.Running.CurrentTopic.Value));
        game.Running.ContinueLesson();
        Assert.Equal(LessonState.Exercice, game.State);
    }

    [Fact]
    public void AKnownTopicIsSkippedUpToTheCards()
    {
        game.Begin("p0g2");
        var cards = game.Running.ExerciceSequence!.Exercices.OfType<FlashCardAssociationExercice>().First();
        Patience.While(() => game.Running.CurrentTopic.Value != cards.Topic,
            () => game.Running.SkipAllConsecutiveExerciceFromSameTopic(game.Running.CurrentExercice.Value, game.Running.CurrentTopic.Value!));
        game.Running.SkipAllConsecutiveExerciceFromSameTopic(game.Running.CurrentExercice.Value, game.Running.CurrentTopic.Value!);
        Assert.Same(cards, game.Running.CurrentExercice.Value);
        Assert.False(cards.IsFinished());
        Assert.Equal(LessonState.Exercice, game.State);
    }

    [Fact]
    public void AKnownWordStaysKnownWhenItsLessonIsLeftAndFinishedLater()
    {
        game.Begin("p0g1");
        game.Running.SkipAllConsecutiveExerciceFromSameTopic(game.Running.CurrentExercice.Value, game.Running.CurrentTopic.Value!);
        game.Screen.Close();
        game.Seconds(.1);
        // The statistics count it, so their list has it as well.
        Assert.Equal(game.All.Reviews.GetAll().Select(static x => x.Key), game.All.Discoveries.GetWords(includeBonus: false).Select(static x => x.Key));
        game.Begin("p0g1");
        game.Answer(game.Running.ExerciceSequence!.Exercices.Count(static x => !x.IsFinished()));
        Assert.True(game.Saved.IsLessonFinished("p0g1"));
        Assert.Equal([game.Running.ExerciceSequence.Exercices[0].Topic],
            game.All.Words.GetWordsFromLesson((WordLessonData)game.Lesson("p0g1")).Where(x => game.All.Reviews.IsMastered(x.Key)));
    }

    [Fact]
    public void OneLessonOpensAtATime()
    {
        game.Manager.StartLesson(game.Lesson("p0g1"), allowSkip: true);
        game.Manager.StartLesson(game.Lesson("p0g2"), allowSkip: true);
        Assert.Equal((game.Lesson("p0g1"), game.Lesson("p0g1")), (game.Running.LessonData, game.Shown));

        game.Screen.Close();
        game.Running.StartLesson();
        Assert.Equal((LessonState.NotStarted, "left p0g1"), (game.State, game.Told[^1]));
    }

    [Fact]
    public void WhoeverSkipsLessonsStillOpensThemInTheBook()
    {
        GameOptions.Instance.SkipLessons.SetValue(true);
        game.Manager.StartLesson(game.Lesson("p0g1"), allowSkip: true);
        Assert.False(game.Screen.IsInStack.Value || game.Saved.IsLessonFinished("p0g1"));
        game.Seconds(.4);
        Assert.Equal(["done p0g1"], game.Told);
        Assert.True(game.Saved.IsLessonFinished("p0g1") && game.All.Discoveries.IsDiscovered("K00005"));
        Assert.True(game.All.Reviews.IsMastered("K00005"), "they know its words");

        game.Manager.StartLesson(game.Lesson("p0g1"), allowSkip: false);
        Assert.True(game.Screen.IsInStack.Value);
    }

    [Fact]
    public void ASkippedLessonOpensNothingEvenIfItWasBegunBefore()
    {
        game.Begin("p0g1");
        game.Answer();
        game.Screen.Close();
        GameOptions.Instance.SkipLessons.SetValue(true);
        game.Manager.StartLesson(game.Lesson("p0g1"), allowSkip: true);
        game.Seconds(.5);
        Assert.Equal("done p0g1", game.Told[^1]);
        Assert.False(Asset<UIScreen>("screens/lessonEnd").IsInStack.Value);
    }

    [Fact]
    public void ViewsBelowTheLessonKnowItsWordAndTheKanaItBrings()
    {
        var (word, kana) = (new DictionaryEntryDataContainer(), new LessonNewKanaDataContainer().With("wordSavedData", game.All.Discoveries));
        var view = new SceneObject("View");
        foreach (var component in new Component[] { word, new LessonTopicDictionaryEntrySetter(), kana }) view.AddComponent(component);
        view.SetParent(game.Running.Object);
        game.All.Discoveries.UnlockWord("K00007", save: false);
        game.All.Frames();

        game.Begin("p0g1");
        Assert.Equal(("K00003", "は"), (word.Value?.Key, string.Join(' ', kana.NewKanaProperty.Value!)));
        game.Answer(1);
        Assert.Equal(("K00004", ""), (word.Value?.Key, string.Join(' ', kana.NewKanaProperty.Value!)));
        game.Screen.Close();
        game.Begin("desu");
        Assert.Equal((null, null), (word.Value, kana.NewKanaProperty.Value));
    }

    [Fact]
    public void KeysSoundAsTheWordIsSaid()
    {
        game.Begin("p0g3");
        Assert.False(game.Running.IsHaException());
        Patience.While(() => game.Running.CurrentExercice.Value?.Topic is not DictionaryEntry { Word.Word: "こんにちは" }, () => game.Answer());
        Assert.True(game.Running.IsHaException());
        Assert.False(game.Running.IsHeException());
    }

    [Fact]
    public void EveryLessonThatTheStoryBeginsExists()
    {
        var lessons = Asset<LessonDataList>("lessons/all");
        var begun = Asset<TalkBook>("talks").Places.SelectMany(static x => x.Blocks).SelectMany(static x => x.Starts)
            .Where(static x => x[0] == "lesson").Select(static x => x[1]).ToHashSet();
        Assert.NotEmpty(begun);
        Assert.All(begun, x => Assert.True(lessons.Exists(x), x));

        StoryStarts.Instance.Start(["lesson", "p0g1"]);
        Assert.Equal(game.Lesson("p0g1"), game.Running.LessonData);
    }

    [Fact]
    public void AFinishedConjugationLessonUnlocksItsForms()
    {
        var form = Assert.IsType<ConjugationLessonData>(game.Lesson("teForm")).Forms[0];
        LessonGame.Events.LessonFinished(success: false, game.Lesson("teForm"));
        Assert.False(game.All.Conjugations.IsUnlocked(form));
        LessonGame.Events.LessonFinished(success: true, game.Lesson("teForm"));
        Assert.True(game.All.Conjugations.IsUnlocked(form));
        Assert.Equal("teForm", Asset<LessonDataList>("lessons/all").GetRelatedConjugationLesson(form)?.Key);
    }

    [Fact]
    public void TheLessonHasItsMusicButLeavesThatOfThePlaceAlone()
    {
        var player = GameMusicPlayer.Instance!;
        var place = new Zentoria.Toolkit.Audio.AssetReferenceAudio("music/plane");
        player.PlayMusic(place, forceAddToStack: false);
        game.Begin("p0g1");
        Assert.Equal("music/lesson", player.GetCurrentMusic()?.Address);
        game.Screen.Close();
        Assert.Same(place, player.GetCurrentMusic());

        var sameAsLesson = new Zentoria.Toolkit.Audio.AssetReferenceAudio("music/lesson");
        player.PlayMusic(sameAsLesson, forceAddToStack: false);
        game.Begin("p0g1");
        game.Screen.Close();
        Assert.Same(sameAsLesson, player.GetCurrentMusic());
    }
}
