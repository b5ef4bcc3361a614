using Zentoria.Input;
using Zentoria.Interface.Buttons;
using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.Views;

public sealed class LessonBackButton : BasicButton
{
    LessonDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<LessonDataContainer>()!;

    protected override void ClickAction() => data.BackAction();
}

public sealed class LessonContinueButton : BasicButton
{
    LessonDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<LessonDataContainer>()!;

    protected override void ClickAction()
    {
        if (data.IsPageRead || InputUtils.IsTouchUp()) data.ContinueLesson();
    }
}

public sealed class LessonSkipTopicButton : BasicButton
{
    LessonDataContainer wordLessonData = null!;

    protected override void OnCreated() => wordLessonData = GetInParents<LessonDataContainer>()!;

    protected override void ClickAction()
    {
        if (wordLessonData.CurrentExercice.Value is { } exercice) wordLessonData.SkipAllConsecutiveExerciceFromSameTopic(exercice, exercice.Topic);
    }
}
