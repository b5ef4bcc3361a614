using Zentoria.Toolkit.Triggers;

namespace Zentoria.Exams.Answers;

/// <summary>Fires on right answers, or on wrong ones, to the question it follows.</summary>
public abstract class QuestionAnswerTrigger : BaseTrigger
{
    [Authored] bool _onSuccess = true;

    protected abstract Observable<TestQuestion?> GetQuestion();

    protected override void OnStart() => GetQuestion()
        .Where(static x => x is not null).Select(static x => x!.OnQuestionAnswered).Switch()
        .Where(x => x == _onSuccess).Subscribe(_ => Trigger()).AddTo(this);
}

/// <summary>For screens that show all questions at once.</summary>
public sealed class TriggerOnTestQuestionAnswer : QuestionAnswerTrigger
{
    protected override Observable<TestQuestion?> GetQuestion() => GetInParents<TestQuestionDataContainer>()!.Property;
}

/// <summary>Answers the question above it with the text beside it.</summary>
[Requires(typeof(ReactiveStringDataContainer))]
public sealed class TextQuestionAnswerer : TriggerableAction
{
    TestQuestionDataContainer testQuestionData = null!;
    TestDataContainer testData = null!;

    protected override void OnCreated() => (testQuestionData, testData) = (GetInParents<TestQuestionDataContainer>()!, GetInParents<TestDataContainer>()!);

    public override void Trigger(SceneObject? source)
    {
        if (testQuestionData.Value is not { } question) return;
        testData.SetQuestion(question);
        question.AnswerQuestion(Get<ReactiveStringDataContainer>()!.Value);
    }
}
