namespace Zentoria.Toolkit.Triggers;

public sealed class ObjectsDisabler : TriggerableAction
{
    [Authored] SceneObject[] _objects = [];

    public override void Trigger(SceneObject? source)
    {
        foreach (var one in _objects) one.Active = false;
    }
}
