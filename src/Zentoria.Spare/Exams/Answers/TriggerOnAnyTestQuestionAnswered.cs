namespace Zentoria.Exams.Answers;

public sealed class TriggerOnAnyTestQuestionAnswered : QuestionAnswerTrigger
{
    protected override Observable<TestQuestion?> GetQuestion() => GetInParents<TestDataContainer>()!.CurrentQuestion;
}
