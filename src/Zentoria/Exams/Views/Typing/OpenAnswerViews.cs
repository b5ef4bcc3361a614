using Zentoria.Exams.Answers;
using Zentoria.Exams.Questions;
using Zentoria.Interface.Keyboards;

namespace Zentoria.Exams.Views.Typing;

/// <summary>The answer is written in kana.</summary>
public sealed class OpenAnswerView : TestAnswerView<OpenQuestionAnswer>
{
    [Authored] VirtualKanaKeyboardKeysInitialiser _keyboardView = null!;

    public override void Init(OpenQuestionAnswer answer)
    {
        _keyboardView.Init(answer.CorrectAnswers);
        // Told even when nothing was typed last time: it wakes the keys.
        _keyboardView.Get<VirtualKeyboardInputData>()!.Reset();
    }
}

public sealed class OpenAnswerInputFieldFeedbackView : TestAnswerFeedbackView<OpenQuestionAnswer>, IMistakeExplainer
{
    [Authored] VirtualKeyboardInputData _keyboardInputData = null!;

    TestQuestion? answered;

    public override void ResetFeedbackView() { }

    public override void DisplayFeedbackView(bool isCorrect, string answer, TestQuestion question)
    {
        answered = question;
        if (isCorrect) _keyboardInputData.NotifyCorrectAnswer(answer);
        else _keyboardInputData.NotifyWrongAnswer(answer, question.Answer.GetFirstAnswer());
    }

    public string? Explain(string answer) => (answered as ConjugationOpenQuestion)?.Rule.Explain(answer);
}

/// <summary>Gives what was typed to the test.</summary>
[Requires(typeof(VirtualKeyboardInputData))]
public sealed class OpenQuestionWithKeyboardValidationHandler : Component
{
    VirtualKeyboardInputData keyboardData = null!;
    TestDataContainer testData = null!;

    protected override void OnCreated() => (keyboardData, testData) = (Get<VirtualKeyboardInputData>()!, GetInParents<TestDataContainer>()!);

    protected override void OnStart() => keyboardData.OnInputSubmit.Subscribe(OnAnswerValidated).AddTo(this);

    public void OnAnswerValidated(string answer)
    {
        if (!testData.IsDuringAQuestion.Value || testData.CurrentQuestion.Value is not { Answer: OpenQuestionAnswer open }) return;
        if (keyboardData.Take(answer, open.AcceptedAnswers) is { } taken) testData.AnswerCurrentQuestion(taken, waitBeforeGoingToNextQuestion: false);
    }
}
