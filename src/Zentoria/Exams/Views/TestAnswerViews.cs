using Zentoria.Exams.Answers;
using Zentoria.Interface.Widgets;

namespace Zentoria.Exams.Views;

/// <summary>Where the player answers one kind of question; hidden during all others.</summary>
public abstract class TestAnswerView<T> : WidgetWithContent where T : QuestionAnswer
{
    protected TestDataContainer _testData = null!;

    protected override void OnCreated() => _testData = GetInParents<TestDataContainer>()!;

    protected override void OnStart() => _testData.CurrentQuestion.Subscribe(Refresh).AddTo(this);

    public abstract void Init(T answer);

    void Refresh(TestQuestion? question)
    {
        var answer = question?.Answer as T;
        Show(answer is not null);
        if (answer is not null) Init(answer);
    }
}

/// <summary>Shows how an answer was, and forgets it with the next question.</summary>
public abstract class TestAnswerFeedbackView<T> : Component where T : QuestionAnswer
{
    protected TestDataContainer _data = null!;

    protected override void OnCreated()
    {
        _data = GetInParents<TestDataContainer>()!;
        _data.CurrentQuestion.Changes.Where(static x => x?.Answer is T).Subscribe(_ => ResetFeedbackView()).AddTo(this);
        _data.LastAnswer.Subscribe(OnAnswered).AddTo(this);
    }

    public abstract void ResetFeedbackView();

    public abstract void DisplayFeedbackView(bool isCorrect, string answer, TestQuestion question);

    void OnAnswered(TestAnswer? answer)
    {
        if (answer is not null && _data.CurrentQuestion.Value is { Answer: T } question) DisplayFeedbackView(answer.IsCorrect, answer.Answer, question);
    }
}
