namespace Zentoria.Toolkit.Triggers;

public sealed class ObjectSwitcher : TriggerableAction
{
    [Authored] SceneObject _before = null!;
    [Authored] SceneObject _after = null!;

    public override void Trigger(SceneObject? source)
    {
        _before.Active = false;
        _after.Active = true;
    }
}
