using Zentoria.Engine.Physics;

namespace Zentoria.Toolkit.Triggers;

/// <summary>Fires when the last of several bodies has come into its area.</summary>
[Requires(typeof(Collider))]
public sealed class TriggerWhenAllAreInside2DArea : BaseTrigger
{
    [Authored] Body[] _rigibodies = [];

    readonly HashSet<SceneObject> inside = [];

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IsExpected(other.Object) || !inside.Add(other.Object)) return;
        if (inside.Count == _rigibodies.Length) Trigger();
    }

    protected override void OnTriggerExit(Collider other) => inside.Remove(other.Object);

    bool IsExpected(SceneObject one) => Array.Exists(_rigibodies, x => ReferenceEquals(x.Object, one));
}

public sealed class ObjectAndTarget
{
    [Authored] internal Collider ObjectCollider = null!;
    [Authored] internal Collider TargetCollider = null!;
}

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
