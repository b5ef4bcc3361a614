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
