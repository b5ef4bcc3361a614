using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Ordering;
using Zentoria.Exams.Questions;
using Zentoria.Exams.Reviews;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Badges;
using Zentoria.Interface.Features;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;
using Zentoria.Japanese.Furigana;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Exams;

/// <summary>Reviews as a player sees them.</summary>
public sealed class ReviewScreenTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe", 1920, 1080);

    public void Dispose() => game.Dispose();

    TestMaterial LearnEverything()
    {
        var (words, forms) = (Asset<WordsSavedDataHolder>("dictionary-saves/discoveries"), Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations"));
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetValues()) words.UnlockWord(word.Key, save: false);
        foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value) forms.Unlock(form, save: false);
        return Asset<ExamMaterial>("exams/material").GetKnown();
    }

    LearningWordsSaveDataHolder Reviews => Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews");

    [Fact]
    public void TheWordsOfTheDayAreReviewedFromTheMenuAndWaitAgainTheNextDay()
    {
        var words = LearnWords();
        Asset<UIScreen>("screens/menu").Open();
        game.Seconds(.5);
        game.Screenshot("review-menu");
        game.Click("Things/Review");
        game.Seconds(.5);
        game.Screenshot("review-start");
        game.Click("Start");
        game.Seconds(.8);
        var test = game.Find("Panel").GetInParents<TestDataContainer>()!;
        var isFirst = true;
        Patience.While(() => test.IsTestRunning, () =>
        {
            game.Screenshot("review-running");
            var question = test.CurrentQuestion.Value!;
            Answer(question, right: !isFirst);
            isFirst = false;
            game.Seconds(.5);
            var button = game.Find(question.Answer is ISentenceAnswer ? "GoOn" : "Next");
            var promise = button.GetInChildren<Text>()!.Value;
            game.Click(button.Name);
            Assert.Equal(new LocalizedString(test.IsTestRunning ? "Test/NextQuestion" : "Test/Finish"), promise);
            game.Seconds(.5);
        });
        game.Seconds(.5);
        game.Screenshot("review-summary");
        var heard = game.Sounds.Entries.Count;
        game.Click("List/Word");
        game.Seconds(.5);
        Assert.Single(game.Sounds.Entries.Skip(heard), static x => char.IsUpper(x.Clip.Address[0]));
        game.Screenshot("review-word");
        game.Click("Paper/Close");
        game.Seconds(.5);
        Assert.All(words, x => Assert.Equal(1, Reviews.Get(x.Key)!.HistoryCount));
        Assert.Equal(0, Reviews.GetWordsToReviewTodayTotalCount());
        game.Click("GoOn");
        game.Seconds(.5);
        game.Screenshot("review-done");

        var badge = Asset<SimpleBadgeData>("dictionary/reviews-due");
        Assert.Equal(0, badge.Property.Value);
        game.Focus(false);
        Pass(TimeSpan.FromDays(1.1));
        game.Focus(true);
        game.Frames(2);
        Assert.Equal((words.Length, 1), (Reviews.GetWordsToReviewTodayTotalCount(), badge.Property.Value));
    }

    [Theory]
    [InlineData("en", "Today’s words are done.")]
    [InlineData("fr", "Les mots du jour sont revus.")]
    public void TheLastRoundOfTheDaySaysThatItsWordsAreDone(string language, string done)
    {
        LearnWords();
        LanguageOptions.Instance.Language.SetValue(language);
        GameOptions.Instance.TestQuestionNumber.Value = 3;
        GameOptions.Instance.NumberOfReviewPerDay.Value = 5;
        Asset<UIScreen>("screens/review").Open();
        game.Seconds(.5);
        game.Click("Start");
        // Two words of seven wait behind those of today.
        foreach (var (round, said) in new[] { "", done, done }.Index())
        {
            game.Seconds(.8);
            var test = game.Find("Panel").GetInParents<TestDataContainer>()!;
            while (test.IsTestRunning)
            {
                test.AnswerCurrentQuestion(test.CurrentQuestion.Value!.Answer.GetFirstAnswer(), waitBeforeGoingToNextQuestion: true);
                test.GoToNextQuestion();
            }
            game.Seconds(1.5);
            game.Screenshot($"review-round-{language}-{round}");
            Assert.Equal(said, game.Get<Text>("Gain/DayDone").Value);
            game.Click("Again");
        }
    }

    /// <summary>It is said behind the verdict, and by its page.</summary>
    [Fact]
    public void NobodyTalksOverTheWordThatIsLookedUpAtOnce()
    {
        LearnWords();
        Asset<UIScreen>("screens/review").Open();
        game.Seconds(.5);
        game.Click("Start");
        game.Seconds(3);
        var heard = game.Sounds.Entries.Count;
        Answer(game.Find("Panel").GetInParents<TestDataContainer>()!.CurrentQuestion.Value!, right: false);
        game.Seconds(.1);
        game.Click("RightAnswer/More");
        game.Seconds(4);
        var voices = game.Sounds.Entries.Skip(heard).Where(static x => char.IsUpper(x.Clip.Address[0])).ToArray();
        Assert.NotEmpty(voices);
        Assert.All(voices.Zip(voices.Skip(1)), static x => Assert.True(x.First.Start + x.First.Heard < x.Second.Start + .1, $"{x.First} and {x.Second}"));
    }

    /// <summary>It said “Enough for today” to whoever had not been asked a single word.</summary>
    [Fact]
    public void WhatFallsDueWhileOneLooksIsOffered()
    {
        var words = LearnWords();
        foreach (var word in words) Reviews.NotifySuccess(word.Key, isSuccess: true, save: false);
        Pass(Reviews.GetClosestReviewDeadline() - TimeSpan.FromSeconds(5));
        Asset<UIScreen>("screens/menu").Open();
        Asset<UIScreen>("screens/review").Open();
        game.Seconds(1);
        Assert.Equal(new LocalizedString("Review/NothingDue"), game.Get<Text>("Sheet/Due").Value);
        Assert.Equal("Next review in 4s", game.Get<Text>("Sheet/Next").Value);
        for (var i = 0; i < 6; i++)
        {
            Pass(TimeSpan.FromSeconds(1));
            game.Seconds(1);
        }
        game.Screenshot("review-falls-due");
        Assert.Equal(($"Words due today: {words.Length}", "Start the review"), (game.Get<Text>("Sheet/Due").Value, game.Get<Text>("Sheet/Start").Value));
        Assert.Equal("", game.Get<Text>("Sheet/Next").Value);
        Assert.Equal(1, Asset<SimpleBadgeData>("dictionary/reviews-due").Property.Value);
    }

    [Fact]
    public void WhoLeavesAReviewKeepsItsAnswers()
    {
        var words = LearnWords();
        GameOptions.Instance.TestQuestionNumber.Value = 3;
        Asset<UIScreen>("screens/review").Open();
        game.Seconds(.5);
        game.Click("Start");
        game.Seconds(.8);
        game.Click("Tabs/Stop");
        game.Seconds(.8);
        // Nothing was answered: no result, one is where one began.
        game.Click("Start");
        game.Seconds(.8);
        Answer(game.Find("Panel").GetInParents<TestDataContainer>()!.CurrentQuestion.Value!, right: true);
        game.Tap(Key.Escape);
        game.Seconds(.5);
        Assert.Equal((new LocalizedString("Review/GoOn").GetText(), $"Words due today: {words.Length - 1}"),
            (game.Get<Text>("Start").Value, game.Get<Text>("Sheet/Due").Value));
        // The one that one left is the first of them.
        Assert.StartsWith("Rounds: 3", game.Get<Text>("Sheet/Rounds").Value);
        Assert.All(words, x => Assert.Equal(0, Reviews.Get(x.Key)!.HistoryCount));
        game.App.Scenes.LoadNow("tottori", SceneLoadMode.Single);
        Assert.Single(words, x => Reviews.Get(x.Key)!.HistoryCount == 1);
    }

    [Fact]
    public void WhoeverWantsToSeeKeysSeesThatOfEachSpeaker()
    {
        InputOptions.Instance.DisplayKeyboardHints.Value = true;
        var question = MakeQuestion(TestQuestionType.PutSentenceInCorrectOrderFromAudio, LearnEverything());
        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(1, question));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1);
        Assert.Equal("L", game.Get<Text>("Listen/Name").Value);
        Asset<UIScreen>("screens/test").Close();
        game.Seconds(1);

        question = MakeQuestion(TestQuestionType.WordFromMeaningMultiple, LearnEverything());
        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(1, question));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1);
        Answer(question, right: false);
        game.Seconds(1);
        Assert.Equal("L", game.Get<Text>("Hear/Name").Value);
        game.Click("RightAnswer/More");
        game.Seconds(1);
        Assert.Equal("L", game.Get<Text>("Play/Name").Value);
    }

    [Fact]
    public void AWordHalfWrittenIsBegunAnew()
    {
        var material = LearnEverything();
        Asset<LanguageTestVariable>("exams/current-test").SetValue(
            new SmartTest(new OneKind(TestQuestionType.WordReadingFromMeaningOpen), [.. material.Words.Skip(40).Take(5)], material));
        var screen = Asset<UIScreen>("screens/test");
        screen.Open();
        game.Seconds(1);
        game.Type("か");
        game.Seconds(.5);
        screen.Close();
        game.Seconds(.5);
        screen.Open();
        game.Seconds(1);
        Assert.Equal(("", ""), (game.Get<InputField>("Writing/Field").Value, game.Get<VirtualKeyboardInputData>("KanaPad").Value));
    }

    [Theory]
    [InlineData(.1)]
    [InlineData(.4)]
    public void WhoeverGoesOnAtOnceIsNotToldTheNextAnswer(double seconds)
    {
        var material = LearnEverything();
        Asset<LanguageTestVariable>("exams/current-test").SetValue(
            new SmartTest(new OneKind(TestQuestionType.WordReadingFromMeaningOpen), [.. material.Words.Skip(40).Take(5)], material));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1);
        Answer(game.Find("Panel").GetInParents<TestDataContainer>()!.CurrentQuestion.Value!, right: true);
        game.Seconds(seconds);
        var before = game.Sounds.Entries.Count;
        game.Click("Next");
        game.Seconds(1);
        Assert.All(game.Sounds.Entries.Skip(before), static x => Assert.StartsWith("effects/", x.Clip.Address));
    }

    [Fact]
    public void TheExplanationOfAChoiceGoesWithItsQuestion()
    {
        var material = LearnEverything();
        Asset<LanguageTestVariable>("exams/current-test").SetValue(
            new SmartTest(new OneKind(TestQuestionType.WordFromMeaningMultiple), [.. material.Words.Skip(40).Take(5)], material));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1);
        Answer(game.Find("Panel").GetInParents<TestDataContainer>()!.CurrentQuestion.Value!, right: true);
        game.Seconds(.5);
        game.Click("Choice1/About");
        game.Seconds(.5);
        Assert.NotNull(game.FindOrNone("Bubble"));
        game.Tap(Key.Space);
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("Bubble"));
    }

    [Theory]
    [InlineData(TestQuestionType.PutSentenceInCorrectOrder, true, "RightSentence/WasRight", "RightSentence/WasWrong")]
    [InlineData(TestQuestionType.PutSentenceInCorrectOrder, false, "RightSentence/WasWrong", "RightSentence/WasRight")]
    [InlineData(TestQuestionType.WordFromMeaningMultiple, true, "RightAnswer/KnewIt", "DontKnow")]
    [InlineData(TestQuestionType.WordFromMeaningMultiple, false, "RightAnswer", "RightAnswer/KnewIt")]
    public void TheRightAnswerStandsBesideWhetherOneWasRight(TestQuestionType kind, bool right, string shown, string hidden)
    {
        var material = LearnEverything();
        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SmartTest(new OneKind(kind), [.. material.Words.Skip(40).Take(5)], material));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1);
        var question = game.Find("Panel").GetInParents<TestDataContainer>()!.CurrentQuestion.Value!;
        if (right || question.Answer is QuestionAnswerByBlocks) Answer(question, right);
        else game.Click("DontKnow");
        game.Seconds(1);
        game.Screenshot($"verdict-{kind}-{right}");
        Assert.NotNull(game.FindOrNone(shown));
        Assert.Null(game.FindOrNone(hidden));
    }

    [Fact]
    public void BlocksLoseTheirFuriganaWhereverTheOptionIsChanged()
    {
        var material = LearnEverything();
        Asset<LanguageTestVariable>("exams/current-test").SetValue(
            new SmartTest(new OneKind(TestQuestionType.PutSentenceInCorrectOrder), [.. material.Words.Skip(40).Take(5)], material));
        var screen = Asset<UIScreen>("screens/test");
        screen.Open();
        game.Seconds(1);
        Assert.Contains(Blocks(), FuriganaUtils.HasReading);
        screen.Close();
        game.Seconds(.5);
        Asset<FuriganaSaveDataHolder>("dictionary-saves/furigana").ChangeOption((int)FuriganaMode.Never);
        screen.Open();
        game.Seconds(1);
        Assert.DoesNotContain(Blocks(), FuriganaUtils.HasReading);

        IEnumerable<string> Blocks() => game.Find("Offered").Children.Where(static x => x.ActiveInHierarchy).Select(static x => x.GetInChildren<Text>()!.Value);
    }

    [Fact]
    public void AReviewGoesOnInTheLanguageOfNow()
    {
        LearnWords();
        Asset<UIScreen>("screens/review").Open();
        game.Seconds(.5);
        game.Click("Start");
        game.Seconds(.8);
        var test = game.Find("Panel").GetInParents<TestDataContainer>()!;
        var answered = test.CurrentQuestion.Value!;
        Answer(answered, right: true);
        game.Tap(Key.Escape);
        game.Seconds(.5);
        LanguageOptions.Instance.Language.SetValue("fr");
        game.Frames(2);
        game.Click("Start");
        game.Seconds(.8);
        var words = Asset<JapaneseWordDictionary>("dictionary/words");
        Assert.All(test.CurrentTest.Value!.GetQuestions(), x => Assert.Same(words.Get(((DictionaryEntry)x.Topic).Key), x.Topic));
        Assert.DoesNotContain(((DictionaryEntry)answered.Topic).Key, test.CurrentTest.Value!.GetQuestions().Select(static x => ((DictionaryEntry)x.Topic).Key));
    }

    [Fact]
    public void WhoeverSaysThatTheyCannotHearIsAskedToListenNoMore()
    {
        var material = LearnEverything();
        Assert.IsType<WordReadingFromAudioOpenQuestion>(AskToListen());
        Assert.IsType<WordReadingFromAudioOpenQuestion>(AskToListen());
        AccessibilityOptions.Instance.HearingImpairedMode.SetValue(true);
        Assert.IsType<PutSentenceInCorrectOrderQuestion>(AskToListen());

        TestQuestion? AskToListen()
        {
            Asset<LanguageTestVariable>("exams/current-test").SetValue(
                new SmartTest(new OneKind(TestQuestionType.WordReadingFromAudioOpen), [.. material.Words.Skip(40).Take(5)], material));
            Asset<UIScreen>("screens/test").Open();
            game.Seconds(1);
            var asked = game.Find("Panel").GetInParents<TestDataContainer>()!.CurrentQuestion.Value;
            Asset<UIScreen>("screens/test").Close();
            game.Seconds(.5);
            return asked;
        }
    }

    [Fact]
    public void NothingOfAReviewIsLostWhenTheComputerDiesInTheMiddle()
    {
        var words = LearnWords();
        Reviews.Save();
        Asset<UIScreen>("screens/review").Open();
        game.Seconds(.5);
        game.Click("Start");
        game.Seconds(.8);
        var question = game.Find("Panel").GetInParents<TestDataContainer>()!.CurrentQuestion.Value!;
        Answer(question, right: false);
        game.Seconds(.5);
        Reviews.Load("journey");
        Assert.Equal([question.Topic], words.Where(x => Reviews.Get(x.Key)!.HistoryCount == 1));
        Reviews.Load("journey");
        Assert.Equal(1, Reviews.Get(((DictionaryEntry)question.Topic).Key)!.HistoryCount);
    }

    /// <summary>Who has chosen by keys before may still click for a hint.</summary>
    [Theory]
    [InlineData(TestQuestionType.WordFromImageMultiple, Key.RightArrow)]
    [InlineData(TestQuestionType.MissingWordReadingFromContextMultiple, Key.DownArrow)]
    [InlineData(TestQuestionType.WordReadingFromAudioOpen, Key.A)]
    public void AHintStaysUntilItIsRead(TestQuestionType kind, Key key)
    {
        // Where names are typed with a gamepad, its keys cover the whole screen once they are needed.
        _ = OnScreenVirtualKeyboard.Instance;
        var question = MakeQuestion(kind, LearnEverything());
        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(1, question));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1);
        game.Tap(key);
        game.Seconds(.5);
        game.Click("Clue/Hint");
        game.Seconds(1);
        game.Screenshot($"hint-{kind}");
        var bubble = game.Find("Tooltip/Bubble").Rect();
        Assert.True(new Rect(0, 0, 1920, 1080).Contains(bubble.ToScreen(bubble.Rect.Center)), $"The hint lies at {bubble.ToScreen(bubble.Rect.Center)}.");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SpaceLaysPiecesAndHandsInTheSentenceOnce(bool right)
    {
        GameOptions.Instance.ManualValidationForSentenceBlock.Value = true;
        var question = MakeQuestion(TestQuestionType.PutSentenceInCorrectOrder, LearnEverything());
        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(1, question));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1.5);
        var blocks = game.Get<AnswerByBlocksDataContainer>("OrderingPage");
        game.Tap(Key.RightArrow);
        game.Seconds(1);
        game.Tap(Key.Space);
        game.Seconds(.5);
        Assert.Equal(1, blocks.BlocksPending.Value.Count(blocks.IsBlockInResult));
        game.Tap(Key.Backspace);
        game.Seconds(.5);

        // With the mouse in the other hand.
        Answer(question, right);
        game.Seconds(1);
        Assert.NotNull(game.FindOrNone("Check"));
        game.Tap(Key.Space);
        game.Seconds(1);
        Assert.Equal(right ? (1, 0) : (0, 1), (question.CorrectAnswerCount, question.WrongAnswerCount));
        Assert.NotNull(game.FindOrNone("OrderingPage/GoOn"));
    }

    /// <summary>The arrow in the corner would be nearer to the first answer.</summary>
    [Theory]
    [InlineData(false, Key.LeftArrow, Key.RightArrow)]
    [InlineData(true, Key.RightArrow, Key.LeftArrow)]
    public void BesideTheAnswersLiesTheHint(bool isLeftHanded, Key towardsQuestion, Key away)
    {
        AccessibilityOptions.Instance.LeftHandedMode.SetValue(isLeftHanded);
        var material = LearnEverything();
        foreach (var kind in Enum.GetValues<TestQuestionType>())
        {
            var question = MakeQuestion(kind, material);
            if (question.Answer is not MultipleChoiceAnswer) continue;
            Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(1, question));
            Asset<UIScreen>("screens/test").Open();
            game.Seconds(.8);
            var next = game.FindOrNone("Clue/Hint") is null ? "DontKnow" : "Hint";
            foreach (var choice in new[] { "Choice1", "Choice2", "Choice3", "Choice4" })
                Assert.Equal((kind, choice, choice, next), (kind, choice, MoveFrom(choice, away), MoveFrom(choice, towardsQuestion)));
            Asset<UIScreen>("screens/test").Close();
            game.Seconds(.8);
        }
    }

    [Fact]
    public void EveryKindOfQuestionCanBeAnsweredWronglyAndThenRightly()
    {
        var material = LearnEverything();
        foreach (var kind in Enum.GetValues<TestQuestionType>())
        {
            var question = MakeQuestion(kind, material);
            Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(1, question));
            Asset<UIScreen>("screens/test").Open();
            game.Seconds(.8);
            game.Screenshot($"review-{kind}");
            Answer(question, right: false);
            // Whoever has pressed Enter behind each right answer has not seen this one yet.
            game.Seconds(.6);
            game.Tap(Key.Enter);
            Assert.False(game.Find("Panel").GetInParents<TestDataContainer>()!.IsDuringAQuestion.Value, $"{kind}");
            game.Seconds(1);
            game.Screenshot($"review-{kind}-wrong");
            // As in a talk, with the mouse in the other hand.
            game.Tap(Key.Space);
            game.Seconds(.8);
            Answer(question, right: true);
            game.Seconds(1);
            game.Screenshot($"review-{kind}-right");
            Assert.Equal((1, 1), (question.WrongAnswerCount, question.CorrectAnswerCount));
            game.Tap(Key.Space);
            game.Seconds(2);
            Assert.NotNull(game.FindOrNone("RightCount"));
            game.Tap(Key.Space);
            game.Seconds(1);
            Assert.Null(game.FindOrNone("RightCount"));
        }
    }

    string MoveFrom(string name, Key key)
    {
        UINavigator.Instance!.EnableSystem();
        UINavigator.Instance.Select(game.Get<ButtonUINavigationTarget>(name), fromNavigation: true, force: false);
        game.Frames(6);
        game.Tap(key);
        return game.Chosen!.Object.Name;
    }

    static TestQuestion MakeQuestion(TestQuestionType kind, TestMaterial material) => material.Words.Skip(40)
        .SelectMany(entry => material.Sentences.Where(x => x.AllDictionaryEntryKeys.Contains(entry.Key)).Take(1).Append(null).Select(x => (entry, x)))
        .Where(x => JapaneseTestGenerationUtils.GetQuestionsTypes(x.entry, x.x, material).Contains(kind))
        .Select(x => JapaneseTestGenerationUtils.GenerateQuestionFromEntry(new OneKind(kind), x.entry, x.x, material))
        .First(x => x is not null && x is PutSentenceInCorrectOrderQuestion == (kind == TestQuestionType.PutSentenceInCorrectOrder))!;

    DictionaryEntry[] LearnWords()
    {
        Asset<FeaturesSavedDataHolder>("saves/features").UnlockFeature(Asset<FeatureData>("features/review"), save: false);
        Reviews.Load("journey");
        var words = Asset<JapaneseWordDictionary>("dictionary/words").GetWordsUpToPrefecture(0, 3, includeProperNoun: false).Where(static x => !x.IsGrammar)
            .Take(7).ToArray();
        foreach (var word in words)
        {
            Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word.Key, save: false);
            Reviews.AddNewWord(word.Key, save: false);
        }
        Pass(TimeSpan.FromMinutes(10));
        return words;
    }

    void Pass(TimeSpan time)
    {
        var clock = (TestClock)game.App.Services.Get<TimeProvider>();
        clock.Now += time;
        game.Frames(2);
    }

    void Answer(TestQuestion question, bool right)
    {
        if (question.Answer is QuestionAnswerByBlocks sentence) Order(sentence, right);
        else if (question.Answer is OpenQuestionAnswer) Write(right ? question.Answer.GetFirstAnswer() : "かき");
        else Choose((MultipleChoiceAnswer)question.Answer, right);
    }

    void Choose(MultipleChoiceAnswer answer, bool right) =>
        game.Click(Enumerable.Range(1, answer.ChoiceCount).Select(static x => "Choice" + x)
            .First(x => game.Get<Zentoria.Exams.Views.QuestionMultipleAnswerButton>(x).HasCorrectAnswer == right));

    void Write(string kana)
    {
        game.Type(kana);
        game.Tap(Key.Enter);
    }

    void Order(QuestionAnswerByBlocks answer, bool right)
    {
        var blocks = game.Get<AnswerByBlocksDataContainer>("OrderingPage");
        var order = answer.SentenceByBlocks.GetBlocks().Where(static x => x.IsMovable() && !x.IsParasite()).ToList();
        if (!right) order.Reverse();
        foreach (var block in order)
        {
            var button = (RectTransform)game.Find("Offered").Children[blocks.GetPendingIndex(blocks.GetIndexInPending(block))].Transform;
            game.Devices.Click(button.ToScreen(button.Rect.Center));
            game.Frames(4);
        }
    }

    sealed record OneKind(TestQuestionType Kind) : IJapaneseTestConfig
    {
        public TestQuestionType[] AllowedQuestions => [Kind];
        public int MaxParasiteBlockInSentence => 2;
        public int RetryPerQuestion => 1;
    }
}
