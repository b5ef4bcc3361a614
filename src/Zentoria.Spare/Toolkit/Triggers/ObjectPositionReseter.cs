namespace Zentoria.Toolkit.Triggers;

/// <summary>Puts an object back where it stood at first.</summary>
public sealed class ObjectPositionReseter : TriggerableAction
{
    [Authored] SceneObject _object = null!;

    Vector3? start;

    protected override void OnCreated() => start = _object.Transform.Position;

    public override void Trigger(SceneObject? source)
    {
        if (start is { } position) _object.Transform.Position = position;
    }
}
