namespace Zentoria.Exams.Ordering;

/// <summary>Gives the ordered sentence to the running test and leads on.</summary>
[Requires(typeof(AnswerByBlocksDataContainer))]
public sealed class TestAnswerByBlocksResultChecker : Component
{
    [Authored] float _goToNextQuestionDelayAfterSuccess = 0.5f;
    [Authored] float _goToNextQuestionDelayAfterFail = 0;

    readonly SerialDisposable advance = new();
    TestDataContainer testData = null!;
    AnswerByBlocksDataContainer answerByBlockData = null!;

    protected override void OnCreated()
    {
        advance.AddTo(this);
        testData = GetInParents<TestDataContainer>()!;
        answerByBlockData = Get<AnswerByBlocksDataContainer>()!;
    }

    protected override void OnStart()
    {
        answerByBlockData.OnAnswerConfirmed.Subscribe(OnAnswerConfirmed).AddTo(this);
        answerByBlockData.OnCompleted.Subscribe(x => OnCompleted(x.IsCorrect)).AddTo(this);
    }

    void OnAnswerConfirmed((bool IsCorrect, bool DidntKnow) answer) =>
        testData.AnswerCurrentQuestion(answer.DidntKnow ? "" : answerByBlockData.GetCurrentAnswer(), waitBeforeGoingToNextQuestion: true);

    /// <summary>Never at once: the block that completed the sentence is still on its way.</summary>
    void OnCompleted(bool isCorrect)
    {
        var delay = TimeSpan.FromSeconds(isCorrect ? _goToNextQuestionDelayAfterSuccess : _goToNextQuestionDelayAfterFail);
        advance.Disposable = Observable.Timer(delay).Subscribe(_ => GoToNextQuestion(isCorrect));
    }

    /// <summary>Unless somebody else went on already.</summary>
    void GoToNextQuestion(bool isCorrect)
    {
        if (!testData.IsDuringAQuestion.Value) testData.GoToNextQuestion(answerByBlockData.FireCompleteAuto && isCorrect);
    }
}
