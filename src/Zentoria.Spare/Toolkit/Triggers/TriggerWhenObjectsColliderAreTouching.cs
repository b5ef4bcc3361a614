namespace Zentoria.Toolkit.Triggers;

/// <summary>Fires each time all pairs have come to touch each other.</summary>
public sealed class TriggerWhenObjectsColliderAreTouching : BaseTrigger
{
    [Authored] ObjectAndTarget[] _objects = [];
    [Authored] bool _triggerOnlyOnce = false;
    [Authored] bool _allowRetriggerIfObjectsAreFarAgain = false;
    [Authored] float _checkDelaySec = 0.2f;

    bool wasTriggered;
    double lastCheckTime = double.NegativeInfinity;

    protected override void OnFrame()
    {
        var touching = AreAllTouching();
        if (!touching && _allowRetriggerIfObjectsAreFarAgain) wasTriggered = false;
        if (wasTriggered && _triggerOnlyOnce) return;
        var now = App.Current.Time.Time;
        if (now - lastCheckTime < _checkDelaySec) return;
        lastCheckTime = now;
        if (touching && !wasTriggered) Trigger();
        wasTriggered = touching;
    }

    bool AreAllTouching()
    {
        foreach (var pair in _objects)
            if (!pair.ObjectCollider.IsTouching(pair.TargetCollider)) return false;
        return true;
    }
}
