namespace Zentoria.Toolkit.Triggers;

public sealed class ObjectDisabler : TriggerableAction
{
    [Authored] SceneObject _object = null!;
    [Authored] bool _delayFrame = false;

    public override void Trigger(SceneObject? source) => Later.Frames(_delayFrame ? 1 : 0, () => _object.Active = false).AddTo(this);
}
