using Zentoria.Interface.Animators;

namespace Zentoria.Lessons.Views;

public sealed class AnimationTriggerOnLessonChanged : Component
{
    [Authored] BasicAnimator[] _animators = [];
    [Authored] bool _skipLastValueOnSubscribe = false;

    protected override void OnEnabled()
    {
        var lesson = GetInParents<LessonReactiveDataContainer>()!.Property;
        (_skipLastValueOnSubscribe ? lesson.Changes : lesson).Subscribe(_ => Animate()).AddToEnabled(this);
    }

    public void Animate()
    {
        foreach (var animator in _animators) animator.Animate();
    }
}
