using Zentoria.Interface.Buttons;

namespace Zentoria.Exams.Views;

// For developers: tests that answer themselves.

public sealed class TestCheatButtonView : BasicButton
{
    protected override void ClickAction()
    {
        var test = GetInParents<TestDataContainer>()!;
        if (test.CurrentQuestion.Value is { } question) test.AnswerCurrentQuestion(question.Answer.GetFirstAnswer(), waitBeforeGoingToNextQuestion: true);
        test.GoToNextQuestion();
    }
}

public sealed class TestSuperCheatButton : BasicButton
{
    public void PassAllTheTest()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.AnswerAll(static x => x.Answer.GetFirstAnswer());
        test.GoToNextQuestion();
    }

    protected override void ClickAction() => PassAllTheTest();
}

public sealed class TestSuperFailButton : BasicButton
{
    const string wrongAnswer = "nimportequoi";

    /// <summary>Each question goes wrong once.</summary>
    public void FailAllTheTestAndThenPassAllTheTest() =>
        GetInParents<TestDataContainer>()!.AnswerAll(static x => x.IsAlreadyAnswered ? x.Answer.GetFirstAnswer() : wrongAnswer);

    protected override void ClickAction() => FailAllTheTestAndThenPassAllTheTest();
}

static class TestCheats
{
    public static void AnswerAll(this TestDataContainer data, Func<TestQuestion, string> answer)
    {
        while (data.CurrentTest.Value is { } test && !test.AreAllQuestionsAnswered())
        {
            if (data.CurrentQuestion.Value is { } question) data.AnswerCurrentQuestion(answer(question), waitBeforeGoingToNextQuestion: true);
            if (test.NextQuestion() is not { } next) return;
            data.SetQuestion(next);
        }
    }
}
