using Zentoria.World.Directions;

namespace Zentoria.World.Plays;

/// <summary>Keeps what somebody holds in front of them, to whichever side they turn.</summary>
public sealed class InHands : Component
{
    protected override void OnLateFrame()
    {
        if (Object.Parent?.Get<DirectionDataContainer>()?.CurrentDirection is not { } side || side.ToVector2().X == 0) return;
        var place = Transform.LocalPosition;
        Transform.LocalPosition = place with { X = MathF.CopySign(place.X, side.ToVector2().X) };
    }
}
