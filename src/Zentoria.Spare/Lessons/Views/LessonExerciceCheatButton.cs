using Zentoria.Interface.Buttons;
using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.Views;

/// <summary>For whoever develops: answers the exercise on the screen.</summary>
public sealed class LessonExerciceCheatButton : BasicButton
{
    public void WinMinigame()
    {
        var data = GetInParents<LessonDataContainer>()!;
        if (data.CurrentExercice.Value is { } exercice) exercice.AutoFinish();
        else data.FinishLesson();
    }

    protected override void ClickAction() => WinMinigame();
}
