using Zentoria.Engine.Physics;

namespace Zentoria.World.Grounds;

/// <summary>Knows what is under the feet: where areas lie over each other, the one entered last.</summary>
public sealed class GroundDetector : Component
{
    [Authored] string _groundTag = "Ground";

    readonly ObservableValue<GroundData?> currentGround = new();
    readonly List<GroundData> groundsObjects = [];

    public ReadOnlyValue<GroundData?> CurrentGround => currentGround;

    /// <summary>For ground that is drawn tile by tile instead of in areas.</summary>
    public void StandOn(GroundData? ground) => currentGround.SetValue(ground);

    protected override void OnTriggerEnter(Collider other)
    {
        if (GroundOf(other) is not { } ground) return;
        groundsObjects.Add(ground);
        currentGround.SetValue(ground);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Object.Tag != _groundTag) return;
        if (GroundOf(other) is { } ground) groundsObjects.RemoveAll(x => x == ground);
        currentGround.SetValue(groundsObjects.Count > 0 ? groundsObjects[^1] : null);
    }

    GroundData? GroundOf(Collider other) => other.Object.Tag == _groundTag ? other.Get<GroundDataContainer>()?.GetData() : null;
}
