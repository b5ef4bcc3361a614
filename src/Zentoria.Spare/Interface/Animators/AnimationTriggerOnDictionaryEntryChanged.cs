namespace Zentoria.Interface.Animators;

/// <summary>Plays animators whenever the container above shows something else.</summary>
public sealed class AnimationTriggerOnDictionaryEntryChanged : Component
{
    [Authored] BasicAnimator[] _animators = [];
    [Authored] bool _skipLastValueOnSubscribe = false;

    protected override void OnEnabled()
    {
        var model = this.ListenClosestModel();
        (_skipLastValueOnSubscribe ? model.Changes : model).Where(static x => x is not null).Subscribe(_ => Play()).AddToEnabled(this);
    }

    void Play()
    {
        foreach (var animator in _animators) animator.Animate();
    }
}
