namespace Zentoria.Interface.Animators;

/// <summary>Here the container holds a model of any kind.</summary>
public sealed class AnimationTriggerOnDictionaryEntryChanged : AnimationTriggerOnChange<object?>
{
    protected override ReadOnlyValue<object?> Shown => this.ListenClosestModel();
}
