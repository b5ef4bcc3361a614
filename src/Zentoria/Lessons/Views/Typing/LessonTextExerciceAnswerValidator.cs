using Zentoria.Exams.Views.Typing;
using Zentoria.Interface.Keyboards;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.Views.Typing;

/// <summary>Gives what is typed on a keyboard to the exercise.</summary>
public sealed class LessonTextExerciceAnswerValidator : Component
{
    [Authored] VirtualKeyboardInputData _virtualKeyboard = null!;

    readonly Subject<AnswerData> onAnswerGiven = new();
    LessonDataContainer wordLessonData = null!;

    public Observable<AnswerData> OnAnswerGiven => onAnswerGiven;

    protected override void OnCreated() => wordLessonData = GetInParents<LessonDataContainer>()!;

    protected override void OnEnabled() => _virtualKeyboard.OnInputSubmit.Subscribe(OnInputValidated).AddToEnabled(this);

    void OnInputValidated(string input)
    {
        if (wordLessonData.CurrentExercice.Value is not TextAnswerBasedExercice exercice || exercice.IsFinished()) return;
        if (_virtualKeyboard.Take(input, exercice.RightAnswers) is { } answer)
            onAnswerGiven.OnNext(new AnswerData(exercice.SetAnswer(answer), answer, exercice.GetCorrectAnswer()));
    }

    public sealed record AnswerData(bool IsCorrect, string Answer, string CorrectAnswer);
}
