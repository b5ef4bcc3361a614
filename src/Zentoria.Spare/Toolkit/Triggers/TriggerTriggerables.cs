namespace Zentoria.Toolkit.Triggers;

public sealed class TriggerTriggerables : TriggerableAction
{
    [Authored] Component[] _triggerables = [];

    public override void Trigger(SceneObject? source)
    {
        foreach (var triggerable in _triggerables.OfType<ITriggerable>()) triggerable.Trigger(source);
    }

    public override bool HasNoEffect() => !_triggerables.OfType<ITriggerable>().Any();
}
