using Zentoria.Engine.Physics;

namespace Zentoria.World.Walking;

/// <summary>Ground on which one walks slower or faster. Areas do not add up.</summary>
public sealed class WalkSpeedAreaModifier : Component
{
    [Authored] float _speedModifier = 0.5f;

    protected override void OnTriggerEnter(Collider other) => other.Get<WalkManager>()?.SetEnvironmentSpeedFactor(_speedModifier);

    protected override void OnTriggerExit(Collider other) => other.Get<WalkManager>()?.ResetEnvironmentSpeedFactor();
}
