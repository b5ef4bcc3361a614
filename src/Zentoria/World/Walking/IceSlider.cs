using Zentoria.World.Directions;
using Zentoria.World.Grounds;
using Zentoria.World.TapToWalk;

namespace Zentoria.World.Walking;

/// <summary>On ice, one step is enough to slide to the next thing in the way.</summary>
[Requires(typeof(WalkManager)), Requires(typeof(GroundDetector)), Requires(typeof(DirectionDataContainer))]
public sealed class IceSlider : Component
{
    const float pace = 1.7f;

    [Authored] GroundData _ice = null!;

    WalkManager walker = null!;
    GroundDetector feet = null!;
    DirectionDataContainer direction = null!;

    protected override void OnCreated()
    {
        walker = Get<WalkManager>()!;
        feet = Get<GroundDetector>()!;
        direction = Get<DirectionDataContainer>()!;
    }

    protected override void OnPhysicsStep()
    {
        var isOnIce = feet.CurrentGround.Value == _ice;
        if (walker.IsSliding && !isOnIce) walker.Stop();
        if (walker.IsSliding || !isOnIce || !direction.IsMoving.Value || direction.IsSpinning.Value) return;
        Get<ClickToMoveController>()?.Cancel();
        walker.Slide(direction.CurrentDirection, pace);
    }
}
