namespace Zentoria.Lessons;

/// <summary>Shows the shared word lesson in the container beside it.</summary>
[Requires(typeof(LessonReactiveDataContainer))]
public sealed class WordLessonDataSetterFromVariable : Component
{
    [Authored] WordLessonReactiveVariable _wordLesson = null!;

    LessonReactiveDataContainer? lessonData;

    protected override void OnCreated()
    {
        lessonData = Get<LessonReactiveDataContainer>()!;
        _wordLesson.Property.Subscribe(x => lessonData.SetValue(x)).AddTo(this);
    }
}
