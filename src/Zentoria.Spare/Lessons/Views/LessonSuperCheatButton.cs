using Zentoria.Interface.Buttons;
using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.Views;

/// <summary>For whoever develops: answers everything that is left.</summary>
public sealed class LessonSuperCheatButton : BasicButton
{
    public void FinishExerciceSequence()
    {
        var sequence = GetInParents<LessonDataContainer>()!.ExerciceSequence;
        while (sequence?.GetNext() is { } exercice) exercice.AutoFinish();
    }

    protected override void ClickAction() => FinishExerciceSequence();
}
