using Zentoria.Engine.World.Components;
using Zentoria.World.Directions;

namespace Zentoria.World.Plays;

/// <summary>
/// Keeps what somebody holds in front of them, to whichever side they turn, and both their hands round it. What is on their head stays
/// there, and what is heavy hangs beside them.
/// </summary>
public sealed class InHands : Component
{
    const float beforeTheChest = .42f, withinReach = .55f, knee = .3f, chin = 1.1f, brow = 1.5f, gone = .1f;

    PersonRenderer? holder;

    /// <summary>How far beside their middle it is while they look at us.</summary>
    public float Aside { get; set; }

    bool IsInBothHands => MathF.Abs(Aside) < withinReach && Transform.LocalPosition.Y is > knee and < chin && Transform.LocalScale.X > gone;

    protected override void OnDisabled() => TakeHold(null);

    protected override void OnLateFrame()
    {
        TakeHold(IsInBothHands ? Object.Parent?.Get<PersonRenderer>() : null);
        if (Object.Parent?.Get<DirectionDataContainer>()?.CurrentDirection is not { } side || Transform.LocalPosition.Y > brow) return;
        var ahead = side.ToVector2().X;
        var aside = holder is null ? Aside : 0;
        Transform.LocalPosition = Transform.LocalPosition with { X = ahead == 0 ? aside : MathF.CopySign(MathF.Max(MathF.Abs(aside), beforeTheChest), ahead) };
    }

    void TakeHold(PersonRenderer? next)
    {
        if (holder is not null && holder != next) holder.Holds = false;
        holder = next;
        // Somebody may have let go of another thing meanwhile.
        if (holder is not null) holder.Holds = true;
    }
}
