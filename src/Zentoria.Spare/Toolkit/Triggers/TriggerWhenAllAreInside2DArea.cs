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
