using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Questions;
using Zentoria.Input;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Localization;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Model;

namespace Zentoria.Exams.Views;

/// <summary>The right answer, how it is read or written, and what it means. Sentences show themselves elsewhere.</summary>
public sealed class TestQuestionAnswerTextView : BasicText
{
    const float meaningSize = .8f;

    protected override void OnStart() => GetInParents<TestDataContainer>()!.CurrentQuestion.Subscribe(Refresh).AddTo(this);

    public static string GetText(TestQuestion question)
    {
        var answer = question.Answer.GetFirstAnswer();
        var text = answer.Highlight().Bold();
        if (question is not IJapaneseWordRelated { JapaneseWord: var word }) return text;
        var otherForm = answer != word.Word ? word.Word : word.HasKanji() ? ReadingsOf(word) : "";
        return text + (otherForm == "" ? "" : $" ({otherForm})") + "<br>" + word.Meaning.WithStyle(TextStyle.Meaning).Size(meaningSize);
    }

    /// <summary>The sentence above may have either reading of a number.</summary>
    static string ReadingsOf(IJapaneseWordWithMeaning word) =>
        word is DictionaryEntry { IsReadAsNextWordWants: true, SecondaryReading: not "" and var other } ? $"{word.Reading}・{other}" : word.Reading;

    void Refresh(TestQuestion? question)
    {
        Object.Active = question is { Answer: not ISentenceAnswer };
        if (Object.Active) SetText(GetText(question!));
    }
}

/// <summary>Turns from the question to its answer, and back with the next question.</summary>
public sealed class TestAnswerDisplayer : Component
{
    [Authored] BasicAnimator[] _questionAnimators = [];
    [Authored] SceneObject _answerContainer = null!;
    [Authored] BasicAnimator[] _answerAnimations = [];

    protected override void OnEnabled()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.LastAnswer.Where(x => ShouldDisplayAnswer(test, x)).Subscribe(_ => Turn(toAnswer: true, _answerAnimations)).AddToEnabled(this);
        test.CurrentQuestion.Where(static x => x is not null).Subscribe(_ => Turn(toAnswer: false, _questionAnimators)).AddToEnabled(this);
    }

    /// <summary>A sentence put in order by its meaning shows its verdict itself.</summary>
    public static bool ShouldDisplayAnswer(TestDataContainer testData, TestAnswer? answer) =>
        answer is { DisplayResult: true } && testData.CurrentQuestion.Value is not PutSentenceInCorrectOrderQuestion;

    void Turn(bool toAnswer, BasicAnimator[] animators)
    {
        _answerContainer.Active = toAnswer;
        foreach (var animator in animators) animator.Animate();
    }
}

/// <summary>Shows by its shape whether the player was right, until the next question.</summary>
public sealed class TestVerdictMarkView : Component
{
    [Authored] SceneObject _rightMark = null!;
    [Authored] SceneObject? _wrongMark = null;

    protected override void OnStart()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.LastAnswer.Changes.Subscribe(x => Show(x!.IsCorrect)).AddTo(this);
        test.CurrentQuestion.Subscribe(_ => Show(null)).AddTo(this);
    }

    void Show(bool? isRight)
    {
        _rightMark.Active = isRight == true;
        _wrongMark?.Active = isRight == false;
    }
}

/// <summary>Leads on behind an answer. Keys pressed on, as behind a right one, do not pass over what would have been right.</summary>
public abstract class VerdictButton : BasicButton
{
    double shownSince;

    protected abstract bool WasRight { get; }

    protected override void OnEnabled() => shownSince = PressGuard.Now;

    protected sealed override void ClickAction()
    {
        if (WasRight || InputUtils.IsTouchUp() || PressGuard.IsHabitOver(shownSince)) GoOn();
    }

    protected abstract void GoOn();
}

public sealed class NextQuestionButton : VerdictButton
{
    protected override bool WasRight => GetInParents<TestDataContainer>()!.LastAnswer.Value is { IsCorrect: true };

    protected override void GoOn() => GetInParents<TestDataContainer>()!.GoToNextQuestion();
}

public sealed class NextQuestionButtonDisplayer : Component
{
    [Authored] NextQuestionButton _button = null!;

    protected override void OnStart()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.LastAnswer.Subscribe(x => _button.Object.Active = x is { DisplayNextButton: true }).AddTo(this);
        test.CurrentQuestion.Subscribe(_ => _button.Object.Active = false).AddTo(this);
    }
}

/// <summary>Names the button for what it leads to: another question or, behind the last, the result.</summary>
public sealed class NextQuestionTextView : BasicText
{
    protected override void OnEnabled()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.LastAnswer.Subscribe(_ => SetText(new LocalizedString(test.CurrentTest.Value?.AreAllQuestionsAnswered() == true ? "Test/Finish" : "Test/NextQuestion")))
            .AddToEnabled(this);
    }
}
