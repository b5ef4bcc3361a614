namespace Zentoria.Toolkit.Triggers;

public sealed class ObjectsEnabler : TriggerableAction
{
    [Authored] SceneObject[] _objects = [];
    [Authored] bool _delayFrame = false;
    [Authored] float _delaySeconds = 0;

    public override void Trigger(SceneObject? source)
    {
        if (_delaySeconds > 0) Later.Seconds(_delaySeconds, Enable).AddTo(this);
        else Later.Frames(_delayFrame ? 1 : 0, Enable).AddTo(this);
    }

    void Enable()
    {
        foreach (var one in _objects) one.Active = true;
    }
}
