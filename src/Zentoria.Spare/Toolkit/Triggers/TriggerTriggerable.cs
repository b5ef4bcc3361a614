using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Toolkit.Triggers;

/// <summary>Passes the trigger on to an action elsewhere.</summary>
public sealed class TriggerTriggerable : TriggerableAction
{
    [Authored] Component? _triggerable = null;

    public override void Trigger(SceneObject? source) => (_triggerable as ITriggerable)?.Trigger(source);

    public override bool HasNoEffect() => _triggerable is not ITriggerable;
}

public sealed class TriggerTriggerables : TriggerableAction
{
    [Authored] Component[] _triggerables = [];

    public override void Trigger(SceneObject? source)
    {
        foreach (var triggerable in _triggerables.OfType<ITriggerable>()) triggerable.Trigger(source);
    }

    public override bool HasNoEffect() => !_triggerables.OfType<ITriggerable>().Any();
}

public sealed class IntReactiveVariableSetter : TriggerableAction
{
    [Authored] int _value = 0;
    [Authored] IntReactiveVariable _variable = null!;

    public override void Trigger(SceneObject? source) => _variable.SetValue(_value);
}

public sealed class MarkDictionaryVariableAsDirty : TriggerableAction
{
    [Authored] DictionaryDataVariable _variable = null!;

    public override void Trigger(SceneObject? source) => _variable.MarkAsDirty();
}

public sealed class UrlOpener : TriggerableAction
{
    [Authored] string _url = "";

    public override void Trigger(SceneObject? source) => App.Current.Services.Get<IUrlOpener>().Open(_url);
}
