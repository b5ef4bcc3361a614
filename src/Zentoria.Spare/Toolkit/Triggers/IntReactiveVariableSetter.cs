namespace Zentoria.Toolkit.Triggers;

public sealed class IntReactiveVariableSetter : TriggerableAction
{
    [Authored] int _value = 0;
    [Authored] IntReactiveVariable _variable = null!;

    public override void Trigger(SceneObject? source) => _variable.SetValue(_value);
}
