namespace Zentoria.Exams.Triggers;

public sealed class TriggerOnAnyTestQuestionAnswered : QuestionAnswerTrigger
{
    protected override Observable<TestQuestion?> GetQuestion() => GetInParents<TestDataContainer>()!.CurrentQuestion;
}
