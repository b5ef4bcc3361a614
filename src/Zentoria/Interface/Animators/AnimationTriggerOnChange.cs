namespace Zentoria.Interface.Animators;

/// <summary>Plays animators whenever the container above shows something else.</summary>
public abstract class AnimationTriggerOnChange<T> : Component
{
    [Authored] BasicAnimator[] _animators = [];
    [Authored] bool _skipLastValueOnSubscribe = false;

    protected abstract ReadOnlyValue<T> Shown { get; }

    protected override void OnEnabled() => (_skipLastValueOnSubscribe ? Shown.Changes : Shown).Subscribe(_ => Animate()).AddToEnabled(this);

    public void Animate()
    {
        foreach (var animator in _animators) animator.Animate();
    }
}
