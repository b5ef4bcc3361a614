using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Exams.Answers;
using Zentoria.Input;
using Zentoria.Interface.Navigation;
using Zentoria.Japanese.Model;

namespace Zentoria.Exams;

/// <summary>Decides whether the game goes on by itself after an answer, or shows the verdict first.</summary>
public interface ITestGoToNextQuestionAutoSkipper
{
    bool ShouldGoToNextQuestionAuto(bool isCorrectAnswer);
}

/// <summary>The running test of a screen: leads through its questions and tells what happens. The rules are those of the test.</summary>
public sealed class TestDataContainer : Component, IExceptionInKanaPronunciation
{
    [Authored] float _delayBetweenQuestionsSec = 0.5f;

    readonly ObservableValue<LanguageTest?> currentTest = new();
    readonly ObservableValue<TestQuestion?> currentQuestion = new();
    readonly ObservableValue<TestAnswer?> lastAnswer = new();
    readonly ObservableValue<bool> isDuringAQuestion = new();
    readonly ObservableValue<LanguageTestResult?> result = new();
    readonly Subject<LanguageTest> onTestFinished = new();
    readonly Subject<LanguageTest> onTestStarted = new();
    readonly SerialDisposable advance = new();
    ITestGoToNextQuestionAutoSkipper? goToNextQuestionAutoSkipper;
    double askedAt;
    bool cameByItself;

    public ReadOnlyValue<LanguageTest?> CurrentTest => currentTest;
    public ReadOnlyValue<TestQuestion?> CurrentQuestion => currentQuestion;
    public ReadOnlyValue<TestAnswer?> LastAnswer => lastAnswer;
    public ReadOnlyValue<bool> IsDuringAQuestion => isDuringAQuestion;
    public ReadOnlyValue<LanguageTestResult?> TestResult => result;
    public Observable<LanguageTest> OnTestStarted => onTestStarted;
    /// <summary>In the order of subscription; the test is disposed behind the last.</summary>
    public Observable<LanguageTest> OnTestFinished => onTestFinished;
    public DictionaryEntry? CurrentTestedWord { get; private set; }
    /// <summary>Whether a click or key of this frame can be meant for the question.</summary>
    public bool IsQuestionRead => IsPressedByHabit() ? PressGuard.IsHabitOver(askedAt) : PressGuard.IsSeen(askedAt);
    public bool IsTestRunning => currentTest.Value is { IsFinished: false };

    protected override void OnCreated()
    {
        advance.AddTo(this);
        goToNextQuestionAutoSkipper = Get<ITestGoToNextQuestionAutoSkipper>();
    }

    public void SetTest(LanguageTest? test)
    {
        advance.Disposable = null;
        currentTest.SetValue(test);
    }

    /// <summary>A test without questions ends as it starts.</summary>
    public void StartTest()
    {
        if (currentTest.Value is not { IsFinished: false } test) return;
        cameByItself = false;
        test.StartTest();
        onTestStarted.OnNext(test);
        if (test.NextQuestion() is { } question) SetQuestion(question);
        else FinishTest();
    }

    /// <summary>
    /// Every view shows the test anew; nothing restarts but a word half written. A verdict is shown once: who left after it goes on behind it.
    /// </summary>
    public void ResumeTest()
    {
        currentTest.SetValue(currentTest.Value, forceNotify: true);
        if (!isDuringAQuestion.Value) GoToNextQuestion();
        else if (currentQuestion.Value is { Answer: OpenQuestionAnswer } question) SetQuestion(question);
    }

    public void SetQuestion(TestQuestion question)
    {
        CurrentTestedWord = question.Topic as DictionaryEntry;
        askedAt = PressGuard.Now;
        foreach (var answers in Object.GetAllInChildren<UseAfterReading>()) answers.Restart();
        currentQuestion.SetValue(question, forceNotify: true);
        isDuringAQuestion.SetValue(true);
    }

    /// <summary>Each time a question is asked it takes one answer; a second tap counts for nothing.</summary>
    /// <param name="waitBeforeGoingToNextQuestion">Whoever answers leads on as well.</param>
    public void AnswerCurrentQuestion(string answer, bool waitBeforeGoingToNextQuestion)
    {
        if (!IsTestRunning || !isDuringAQuestion.Value || currentQuestion.Value is not { } question) return;
        var isCorrect = currentTest.Value!.AnswerCurrentQuestion(answer);
        var goesOn = !waitBeforeGoingToNextQuestion && (goToNextQuestionAutoSkipper?.ShouldGoToNextQuestionAuto(isCorrect) ?? false);
        lastAnswer.SetValue(new TestAnswer(isCorrect, answer, !goesOn, !goesOn && question.Answer is not ISentenceAnswer, question.Topic), forceNotify: true);
        isDuringAQuestion.SetValue(false);
        if (goesOn) advance.Disposable = Later.Seconds(_delayBetweenQuestionsSec, () => GoToNextQuestion(byItself: true));
    }

    public void DontKnowAnswerOfQuestion() => AnswerCurrentQuestion("", waitBeforeGoingToNextQuestion: false);

    /// <param name="byItself">Nobody asked for the next question: the game goes on after a right answer.</param>
    public void GoToNextQuestion(bool byItself = false)
    {
        cameByItself = byItself;
        advance.Disposable = null;
        if (!IsTestRunning) return;
        var test = currentTest.Value!;
        if (test is not IFailableTest failable || failable.GetRemainingAttemptNumber() > 0)
        {
            if (test.NextQuestion() is { } question)
            {
                SetQuestion(question);
                return;
            }
        }
        FinishTest();
    }

    /// <summary>Once for each test, started or not.</summary>
    public void FinishTest()
    {
        advance.Disposable = null;
        if (!IsTestRunning) return;
        var test = currentTest.Value!;
        test.FinishTest();
        isDuringAQuestion.SetValue(false);
        onTestFinished.OnNext(test);
        TestEvents.Instance.FinishTest(test);
        test.Dispose();
    }

    public void SetTestResult(LanguageTestResult result) => this.result.SetValue(result);

    public void DisposeTestAudio(LanguageTest test) => test.Dispose();

    public bool IsHaException() => currentQuestion.Value?.Topic is IExceptionInKanaPronunciation topic && topic.IsHaException();

    public bool IsHeException() => currentQuestion.Value?.Topic is IExceptionInKanaPronunciation topic && topic.IsHeException();

    /// <summary>Enter often leads on after an answer, and whoever clicks once more to make sure does so at the same place.</summary>
    bool IsPressedByHabit() =>
        cameByItself && UINavigator.Instance?.IsConfirming == true || InputUtils.IsTouchUp() && EventSystem.Instance.IsPressRepeated;
}
