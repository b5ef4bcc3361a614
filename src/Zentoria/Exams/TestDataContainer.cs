using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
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

    readonly ObservableValue<LanguageTest?> _currentTest = new();
    readonly ObservableValue<TestQuestion?> _currentQuestion = new();
    readonly ObservableValue<TestAnswer?> _lastAnswer = new();
    readonly ObservableValue<bool> _isDuringAQuestion = new();
    readonly ObservableValue<LanguageTestResult?> _result = new();
    readonly Subject<LanguageTest> _onTestFinished = new();
    readonly Subject<LanguageTest> _onTestStarted = new();
    readonly SerialDisposable advance = new();
    ITestGoToNextQuestionAutoSkipper? _goToNextQuestionAutoSkipper;

    public ReadOnlyValue<LanguageTest?> CurrentTest => _currentTest;
    public ReadOnlyValue<TestQuestion?> CurrentQuestion => _currentQuestion;
    public ReadOnlyValue<TestAnswer?> LastAnswer => _lastAnswer;
    public ReadOnlyValue<bool> IsDuringAQuestion => _isDuringAQuestion;
    public ReadOnlyValue<LanguageTestResult?> TestResult => _result;
    public Observable<LanguageTest> OnTestStarted => _onTestStarted;
    /// <summary>In the order of subscription; the test is disposed behind the last.</summary>
    public Observable<LanguageTest> OnTestFinished => _onTestFinished;
    public DictionaryEntry? CurrentTestedWord { get; private set; }
    public bool IsTestRunning => _currentTest.Value is { IsFinished: false };

    protected override void OnCreated()
    {
        advance.AddTo(this);
        _goToNextQuestionAutoSkipper = Get<ITestGoToNextQuestionAutoSkipper>();
    }

    public void SetTest(LanguageTest? test)
    {
        advance.Disposable = null;
        _currentTest.SetValue(test);
    }

    /// <summary>A test without questions ends as it starts.</summary>
    public void StartTest()
    {
        if (_currentTest.Value is not { IsFinished: false } test) return;
        test.StartTest();
        _onTestStarted.OnNext(test);
        if (test.NextQuestion() is { } question) SetQuestion(question);
        else FinishTest();
    }

    /// <summary>Every view shows the test anew; nothing restarts.</summary>
    public void ResumeTest() => _currentTest.SetValue(_currentTest.Value, forceNotify: true);

    public void SetQuestion(TestQuestion question)
    {
        CurrentTestedWord = question.Topic as DictionaryEntry;
        _currentQuestion.SetValue(question, forceNotify: true);
        _isDuringAQuestion.SetValue(true);
    }

    /// <summary>Each time a question is asked it takes one answer; a second tap counts for nothing.</summary>
    /// <param name="waitBeforeGoingToNextQuestion">Whoever answers leads on as well.</param>
    public void AnswerCurrentQuestion(string answer, bool waitBeforeGoingToNextQuestion)
    {
        if (!IsTestRunning || !_isDuringAQuestion.Value || _currentQuestion.Value is not { } question) return;
        var isCorrect = _currentTest.Value!.AnswerCurrentQuestion(answer);
        var goesOn = !waitBeforeGoingToNextQuestion && (_goToNextQuestionAutoSkipper?.ShouldGoToNextQuestionAuto(isCorrect) ?? false);
        _lastAnswer.SetValue(new TestAnswer(isCorrect, answer, !goesOn, !goesOn && question.Answer is not ISentenceAnswer, question.Topic), forceNotify: true);
        _isDuringAQuestion.SetValue(false);
        if (goesOn) advance.Disposable = Later.Seconds(_delayBetweenQuestionsSec, GoToNextQuestion);
    }

    public void DontKnowAnswerOfQuestion() => AnswerCurrentQuestion("", waitBeforeGoingToNextQuestion: false);

    public void GoToNextQuestion()
    {
        advance.Disposable = null;
        if (!IsTestRunning) return;
        var test = _currentTest.Value!;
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
        var test = _currentTest.Value!;
        test.FinishTest();
        _isDuringAQuestion.SetValue(false);
        _onTestFinished.OnNext(test);
        TestEvents.Instance.FinishTest(test);
        test.Dispose();
    }

    public void SetTestResult(LanguageTestResult result) => _result.SetValue(result);

    public void DisposeTestAudio(LanguageTest test) => test.Dispose();

    public bool IsHaException() => _currentQuestion.Value?.Topic is IExceptionInKanaPronunciation topic && topic.IsHaException();

    public bool IsHeException() => _currentQuestion.Value?.Topic is IExceptionInKanaPronunciation topic && topic.IsHeException();
}
