using Zentoria.Interface.Buttons;
using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.Views;

public sealed class LessonBackButton : BasicButton
{
    LessonDataContainer _data = null!;

    protected override void OnCreated() => _data = GetInParents<LessonDataContainer>()!;

    protected override void ClickAction() => _data.BackAction();
}

public sealed class LessonContinueButton : BasicButton
{
    LessonDataContainer _data = null!;

    protected override void OnCreated() => _data = GetInParents<LessonDataContainer>()!;

    protected override void ClickAction() => _data.ContinueLesson();
}

public sealed class LessonSkipTopicButton : BasicButton
{
    LessonDataContainer _wordLessonData = null!;

    protected override void OnCreated() => _wordLessonData = GetInParents<LessonDataContainer>()!;

    protected override void ClickAction()
    {
        if (_wordLessonData.CurrentExercice.Value is { } exercice) _wordLessonData.SkipAllConsecutiveExerciceFromSameTopic(exercice, exercice.Topic);
    }
}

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
