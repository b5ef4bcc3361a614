namespace Zentoria.Toolkit.Triggers;

public sealed class ObjectsPositionReseter : TriggerableAction
{
    [Authored] SceneObject[] _objects = [];

    readonly Dictionary<SceneObject, Vector3> starts = [];

    protected override void OnCreated()
    {
        foreach (var one in _objects) starts[one] = one.Transform.Position;
    }

    public override void Trigger(SceneObject? source)
    {
        foreach (var (one, position) in starts) one.Transform.Position = position;
    }
}
