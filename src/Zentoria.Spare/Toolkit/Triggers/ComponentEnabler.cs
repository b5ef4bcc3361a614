namespace Zentoria.Toolkit.Triggers;

public sealed class ComponentEnabler : TriggerableAction
{
    [Authored] Component _component = null!;

    public override void Trigger(SceneObject? source) => _component.Enabled = true;
}
