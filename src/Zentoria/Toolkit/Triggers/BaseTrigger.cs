namespace Zentoria.Toolkit.Triggers;

/// <summary>Decides when the actions on its object, or on its parent, happen.</summary>
public abstract class BaseTrigger : Component
{
    [Authored] bool _triggerableIsInParent = false;
    [Authored] bool _forceTriggerEvenIfDisabled = false;

    ITriggerable[] triggerables = [];

    protected override void OnCreated() =>
        triggerables = ((_triggerableIsInParent ? Object.Parent : Object)?.GetAll<ITriggerable>() ?? []).ToArray();

    public void Trigger(SceneObject? source = null)
    {
        if (!IsElligibleToTrigger()) return;
        foreach (var triggerable in triggerables) triggerable.Trigger(source);
    }

    public bool IsElligibleToTrigger() => _forceTriggerEvenIfDisabled || IsActiveAndEnabled;

    public void Cancel()
    {
        foreach (var triggerable in triggerables) triggerable.Cancel();
    }

    public bool HasNoEffect() => triggerables.All(static x => x.HasNoEffect());
}

public sealed class TriggerOnEnable : BaseTrigger
{
    protected override void OnEnabled() => Trigger();
}

public sealed class TriggerOnStart : BaseTrigger
{
    [Authored] float _delaySec = 0;

    protected override void OnStart() => Later.Seconds(_delaySec, () => Trigger()).AddTo(this);
}
