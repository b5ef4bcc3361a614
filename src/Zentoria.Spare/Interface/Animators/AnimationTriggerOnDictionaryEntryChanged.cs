namespace Zentoria.Interface.Animators;

/// <summary>Plays animators whenever the model above changes, of whatever kind it is.</summary>
public sealed class AnimationTriggerOnDictionaryEntryChanged : AnimationTriggerOnChange<object?>
{
    protected override ReadOnlyValue<object?> Shown => this.ListenClosestModel();
}
