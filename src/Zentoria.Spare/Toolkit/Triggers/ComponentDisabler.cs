namespace Zentoria.Toolkit.Triggers;

public sealed class ComponentDisabler : TriggerableAction
{
    [Authored] Component _component = null!;

    public override void Trigger(SceneObject? source) => _component.Enabled = false;
}
