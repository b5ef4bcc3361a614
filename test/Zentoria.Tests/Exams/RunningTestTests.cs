using R3;
using Xunit;
using Zentoria.Dictionary.Lists;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Battles.Views;
using Zentoria.Exams.Reviews;
using Zentoria.Exams.Statements;
using Zentoria.Exams.Summary;
using Zentoria.Exams.Views;
using Zentoria.Exams.Views.Typing;
using Zentoria.Interface.Widgets;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Containers;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Tests.Exams;

public sealed class RunningTestTests : IDisposable
{
    readonly DictionaryGame game = new();
    readonly SceneObject screen = new("Test");
    readonly TestDataContainer test;
    readonly List<string> events = [];

    public RunningTestTests()
    {
        test = screen.AddComponent<TestDataContainer>();
        screen.AddComponent<TestNextQuestionAutoStarter>();
        test.OnTestStarted.Subscribe(_ => events.Add("started"));
        test.CurrentQuestion.Changes.Subscribe(_ => events.Add("question"));
        test.LastAnswer.Changes.Subscribe(x => events.Add($"answer {x!.IsCorrect}, waits {x.DisplayResult}"));
        test.OnTestFinished.Subscribe(x => events.Add($"finished, disposed {IsDisposed(x)}"));
    }

    public void Dispose() => game.Dispose();

    static bool IsDisposed(LanguageTest test) => test.GetQuestions().OfType<SimpleQuestion>().Any(static x => x.IsDisposed);

    void Start(LanguageTest? newTest = null)
    {
        if (screen.Scene is null) game.App.Scenes.Active.Add(screen);
        game.Frames();
        test.SetTest(newTest);
        test.StartTest();
    }

    void Seconds(double seconds) => game.Frames((int)(seconds * 60) + 1);

    [Fact]
    public void RightAnswersLeadOnWhenThePlayerWantsItAndATestEndsOnce()
    {
        TestEvents.Instance.OnTestFinished.Subscribe(x => events.Add($"told everybody, disposed {IsDisposed(x)}"));
        GameOptions.Instance.SkipShowCorrectAnswerInTest.SetValue(true);
        Start(new SimpleTest(0, new SimpleQuestion(), new SimpleQuestion()));
        test.AnswerCurrentQuestion("umi", waitBeforeGoingToNextQuestion: false);
        test.AnswerCurrentQuestion("yama", waitBeforeGoingToNextQuestion: false);
        Seconds(0.4);
        Assert.Equal(["started", "question", "answer True, waits False"], events);
        Seconds(0.2);
        test.DontKnowAnswerOfQuestion();
        Seconds(1);
        test.GoToNextQuestion();
        test.FinishTest();
        test.GoToNextQuestion();
        Assert.Equal(["question", "answer False, waits True", "finished, disposed False", "told everybody, disposed False"], events[3..]);
        Assert.True(IsDisposed(test.CurrentTest.Value!));
    }

    [Fact]
    public void WhoStopsIsNotSentOnByTheLastAnswer()
    {
        GameOptions.Instance.SkipShowCorrectAnswerInTest.SetValue(true);
        Start(new SimpleTest(0, new SimpleQuestion(), new SimpleQuestion()));
        test.AnswerCurrentQuestion("umi", waitBeforeGoingToNextQuestion: false);
        test.FinishTest();
        var next = new SimpleTest(0, new SimpleQuestion(), new SimpleQuestion());
        Start(next);
        events.Clear();
        Seconds(1);
        Assert.Empty(events);
    }

    [Fact]
    public void ATestWithoutQuestionsOrLivesIsOver()
    {
        Start();
        test.FinishTest();
        Assert.Empty(events);
        Start(new SimpleTest(0));
        Assert.Equal(["started", "finished, disposed False"], events);

        Start(new TestWithLives(1, new SimpleQuestion(), new SimpleQuestion()));
        test.DontKnowAnswerOfQuestion();
        Assert.True(test.IsTestRunning);
        test.GoToNextQuestion();
        Assert.False(test.IsTestRunning);
    }

    [Fact]
    public void AFinishedTestIsReviewedAndItsResultIsShown()
    {
        game.Reviews.Load(DictionaryGame.Slot);
        var sea = game.Words.Get("K00005")!;
        game.Reviews.AddNewWord(sea.Key, save: false);
        game.Clock.Now += TimeSpan.FromSeconds(1);
        screen.AddComponent<TestElementsDueDateUpdater>().With("wordsDueDate", game.Reviews);
        screen.AddComponent<TestResultSaver>();
        var words = screen.AddComponent<WordListDataContainer>().With("wordsDueDate", game.Reviews);
        var summary = screen.AddComponent<TestSummaryDataContainer>();
        test.TestResult.Changes.Subscribe(x => summary.SetResult(x!));
        Start(new SimpleTest(0, new SimpleQuestion(sea), new SimpleQuestion()));
        test.CurrentTest.Value!.GetQuestion(0)!.AnswerQuestion("yama");
        test.FinishTest();
        Assert.Equal([false], game.Reviews.Get(sea.Key)!.GetReviewHistory().Select(static x => x.Success));
        Assert.Equal([sea], words.WordList.Value);
        Assert.True(test.TestResult.Value!.MadeMistakeOn(sea));
    }

    [Fact]
    public void AKanjiPuzzleIsSolvedPictureByPicture()
    {
        screen.AddComponent<KanjiPuzzleTestSetter>().With("wordKeys", new[] { "K00005", "K00006" }).With("dictionary", game.Words).With("wordSaveData",
            game.Discoveries);
        var widget = new SceneObject("Mountain");
        var question = widget.AddComponent<TestQuestionDataContainer>();
        screen.AddComponent<TestQuestionsDataSetter>().With("questionDataContainers", new[] { question });
        widget.SetParent(screen);
        var choice = widget.AddComponent<ReactiveStringDataContainer>();
        widget.AddComponent<TestMultipleChoiceAnswerDataSetter>().With("index", 2);
        var answerer = widget.AddComponent<TextQuestionAnswerer>();
        game.App.Scenes.Active.Add(screen);
        game.Frames(2);

        var puzzle = Assert.IsType<WordImageKanjiPuzzleTest>(test.CurrentTest.Value);
        var answer = Assert.IsType<MultipleChoiceAnswerWithJapaneseWords>(question.Value!.Answer);
        Assert.IsType<ImageQuestionStatement>(question.Value.Statement);
        Assert.All(Enumerable.Range(0, 4), x => Assert.Single(answer.GetChoice(x)));
        Assert.Equal(answer.GetChoice(2), choice.Value);
        choice.SetValue("海");
        answerer.Trigger(null);
        Assert.Equal((1, 1), (question.Value.CorrectAnswerCount, puzzle.GetRemainingAttemptNumber()));
        choice.SetValue("山");
        answerer.Trigger(null);
        Assert.Equal(0, puzzle.GetRemainingAttemptNumber());
    }

    [Fact]
    public void FeedbackFollowsTheQuestionsOfItsKind()
    {
        var feedback = screen.AddComponent<Feedback>();
        Start(new SimpleTest(1, new SimpleQuestion()));
        test.DontKnowAnswerOfQuestion();
        test.GoToNextQuestion();
        test.AnswerCurrentQuestion("umi", waitBeforeGoingToNextQuestion: true);
        Assert.Equal(["reset", "False ", "reset", "True umi"], feedback.Shown);
    }

    [Theory]
    [InlineData(12, 7, "5/5 2/5 0/2")]
    [InlineData(3, 3, "3/3")]
    [InlineData(0, 0, "")]
    public void ARowOfPicturesFillsUpWithTheAnswers(int questions, int answered, string expected)
    {
        var pictures = new MultipleSpritesData().With("sprites", Enumerable.Range(0, 6).Select(static x => new Sprite($"{x}")).ToArray());
        var steps = Enumerable.Range(0, 4)
            .Select(static _ => (Done: RectObjects.Create("Done").AddComponent<Image>(), All: RectObjects.Create("All").AddComponent<Image>())).ToArray();
        foreach (var (done, all) in steps)
            screen.AddChild("Steps")
                .AddComponent(new ProgressStepFiniteView().With("progressSprites", pictures).With("image", done).With("backgroundImage", all));
        screen.AddComponent<BattleProgressView>();
        Start(new SimpleTest(0, [.. Enumerable.Range(0, questions).Select(static _ => new SimpleQuestion())]));
        for (var i = 0; i < answered; i++)
        {
            test.AnswerCurrentQuestion("umi", waitBeforeGoingToNextQuestion: true);
            test.GoToNextQuestion();
        }
        Assert.Equal(expected,
            string.Join(' ', steps.Where((_, i) => screen.Children[i].Active).Select(static x => $"{x.Done.Sprite!.Path}/{x.All.Sprite!.Path}")));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void TriggersFollowTheQuestionThatIsAsked(bool onSuccess, int expected)
    {
        screen.AddComponent<TriggerOnAnyTestQuestionAnswered>().With("onSuccess", onSuccess);
        var bell = screen.AddComponent<Bell>();
        Start(new SimpleTest(1, new SimpleQuestion()));
        test.DontKnowAnswerOfQuestion();
        test.GoToNextQuestion();
        test.AnswerCurrentQuestion("umi", waitBeforeGoingToNextQuestion: true);
        var earlier = test.CurrentQuestion.Value!;
        test.SetQuestion(new SimpleQuestion());
        earlier.AnswerQuestion("umi");
        test.CurrentQuestion.Value!.AnswerQuestion("yama");
        Assert.Equal(expected, bell.Rings);
    }

    [Theory]
    [InlineData("ほn", 0, "ほん")]
    [InlineData("パn", 0, "パン")]
    [InlineData("N", 0, "ン")]
    [InlineData("うみべ", 2, "うみ")]
    [InlineData("う", 5, "う")]
    [InlineData("", 5, "")]
    public void TypedAnswersAreBroughtIntoForm(string input, int limit, string expected) =>
        Assert.Equal(expected, TestInputValidationUtils.InputSafePostProcess(input, limit));

    sealed class Feedback : TestAnswerFeedbackView<MultipleChoiceAnswer>
    {
        public List<string> Shown { get; } = [];

        public override void ResetFeedbackView() => Shown.Add("reset");

        public override void DisplayFeedbackView(bool isCorrect, string answer, TestQuestion question) => Shown.Add($"{isCorrect} {answer}");
    }

    [Theory]
    [InlineData("コーヒー", "こーひー", "Script")]
    [InlineData("ぎゅうにゅう", "ギューニュー", "Script")]
    [InlineData("がっこう", "がこう", "SmallTsu")]
    [InlineData("びょういん", "びよういん", "SmallYa")]
    [InlineData("がっこう", "がっこ", "LongVowel")]
    [InlineData("コーヒー", "コヒー", "LongVowel")]
    [InlineData("コーヒー", "コオヒイ", "LongSign")]
    [InlineData("おねえさん", "おねさん", "LongVowel")]
    [InlineData("てがみ", "てかみ", "Marks")]
    [InlineData("こんにちは", "こんにちわ", "Sound")]
    [InlineData("つづく", "つずく", "Sound")]
    [InlineData("ありがとう", "ありがとお", "Sound")]
    [InlineData("あかい", "あか", "LastI")]
    [InlineData("はし", "わし", null)]
    [InlineData("さかな", "魚", "Kanji")]
    [InlineData("さく", "さきます", "ShortForm")]
    [InlineData("する", "します", "ShortForm")]
    [InlineData("たべます", "たべる", "PoliteForm")]
    [InlineData("きます", "くる", "PoliteForm")]
    [InlineData("はなします", "はなす", "PoliteForm")]
    [InlineData("てがみ", "てがめ", null)]
    [InlineData("うみ", "", null)]
    public void ASlipIsNamed(string right, string typed, string? reason) =>
        Assert.Equal(reason is null ? null : "Test/Almost/" + reason, AlmostRight.FindReason(typed, right));

    [Theory]
    [InlineData("がっこう", "がこう", "っ")]
    [InlineData("カップ", "カプ", "ッ")]
    [InlineData("シャツ", "シヤツ", "ャ")]
    [InlineData("バス", "ハス", "ガ")]
    public void ASlipIsNamedInTheScriptOfTheWord(string right, string typed, string letter)
    {
        using var game = new TestGame("empty");
        Assert.Contains(letter, AlmostRight.Explain(typed, right));
    }
}
