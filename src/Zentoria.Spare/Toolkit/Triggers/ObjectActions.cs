namespace Zentoria.Toolkit.Triggers;

public sealed class ComponentDisabler : TriggerableAction
{
    [Authored] Component _component = null!;

    public override void Trigger(SceneObject? source) => _component.Enabled = false;
}

public sealed class ComponentEnabler : TriggerableAction
{
    [Authored] Component _component = null!;

    public override void Trigger(SceneObject? source) => _component.Enabled = true;
}

public sealed class ObjectDisabler : TriggerableAction
{
    [Authored] SceneObject _object = null!;
    [Authored] bool _delayFrame = false;

    public override void Trigger(SceneObject? source) => Later.Frames(_delayFrame ? 1 : 0, () => _object.Active = false).AddTo(this);
}

public sealed class ObjectsDisabler : TriggerableAction
{
    [Authored] SceneObject[] _objects = [];

    public override void Trigger(SceneObject? source)
    {
        foreach (var one in _objects) one.Active = false;
    }
}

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

public sealed class TemplateInstantier : TriggerableAction
{
    [Authored] Template _template = null!;

    public override void Trigger(SceneObject? source) => SceneObject.Instantiate(_template, Object);
}
