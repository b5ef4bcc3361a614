namespace Zentoria.Toolkit.Triggers;

/// <summary>Passes the trigger on to an action elsewhere.</summary>
public sealed class TriggerTriggerable : TriggerableAction
{
    [Authored] Component? _triggerable = null;

    public override void Trigger(SceneObject? source) => (_triggerable as ITriggerable)?.Trigger(source);

    public override bool HasNoEffect() => _triggerable is not ITriggerable;
}
