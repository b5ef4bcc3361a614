using Zentoria.World.Directions;

namespace Zentoria.World.Plays;

/// <summary>Keeps what somebody holds in front of them, to whichever side they turn. What is on their head stays there.</summary>
public sealed class InHands : Component
{
    const float beforeTheChest = .42f, brow = 1.5f;

    /// <summary>How far beside their middle it is while they look at us.</summary>
    public float Aside { get; set; }

    protected override void OnLateFrame()
    {
        if (Object.Parent?.Get<DirectionDataContainer>()?.CurrentDirection is not { } side || Transform.LocalPosition.Y > brow) return;
        var ahead = side.ToVector2().X;
        Transform.LocalPosition = Transform.LocalPosition with { X = ahead == 0 ? Aside : MathF.CopySign(MathF.Max(MathF.Abs(Aside), beforeTheChest), ahead) };
    }
}
