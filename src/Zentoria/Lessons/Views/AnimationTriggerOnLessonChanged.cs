using Zentoria.Dictionary.Curriculum;
using Zentoria.Interface.Animators;

namespace Zentoria.Lessons.Views;

public sealed class AnimationTriggerOnLessonChanged : AnimationTriggerOnChange<LessonData?>
{
    protected override ReadOnlyValue<LessonData?> Shown => GetInParents<LessonReactiveDataContainer>()!.Property;
}
