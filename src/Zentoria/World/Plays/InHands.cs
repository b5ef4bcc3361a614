using Zentoria.Engine.World.Components;
using Zentoria.World.Directions;

namespace Zentoria.World.Plays;

/// <summary>
/// Keeps what somebody holds in front of them, to whichever side they turn, and both their hands round it. What is on their head stays
/// there, and what is heavy hangs beside them.
/// </summary>
[Requires(typeof(SpriteRenderer))]
public sealed class InHands : Component
{
    /// <summary>Smaller than on the ground, or it would hide whoever holds it.</summary>
    public const float Size = .6f;

    const float beforeTheChest = .42f, withinReach = .55f, knee = .3f, belly = .65f, chin = 1.1f, brow = 1.5f, smallest = .1f, body = .05f;

    PersonRenderer? holder;

    /// <summary>How far beside their middle it is while they look at us.</summary>
    public float Aside { get; set; }

    bool IsInBothHands => MathF.Abs(Aside) < withinReach && Transform.LocalPosition.Y is > knee and < chin && Transform.LocalScale.X > smallest;

    public static void Give(SceneObject person, string drawing)
    {
        var thing = person.AddChild(drawing);
        (thing.Transform.LocalPosition, thing.Transform.LocalScale) = (new Vector3(0, belly, 0), new Vector3(Size));
        thing.AddComponent<SpriteRenderer>().Sprite = new Sprite("world/" + drawing);
        thing.AddComponent<InHands>();
    }

    protected override void OnDisabled() => TakeHold(null);

    protected override void OnLateFrame()
    {
        var person = Object.Parent?.Get<PersonRenderer>();
        TakeHold(IsInBothHands ? person : null);
        var renderer = Get<SpriteRenderer>()!;
        if (Object.Parent?.Get<DirectionDataContainer>()?.CurrentDirection.ToVector2() is not { } facing)
        {
            renderer.Nearer = 0;
            return;
        }
        var isBehindBody = holder is not null && facing.Y > 0;
        renderer.Nearer = Transform.LocalPosition.Y + (person?.Nearer ?? 0) + (isBehindBody ? -body : body);
        if (Transform.LocalPosition.Y <= brow) MoveToFront(facing.X);
    }

    void MoveToFront(float ahead)
    {
        var aside = holder is null ? Aside : 0;
        if (ahead != 0) aside = MathF.CopySign(MathF.Max(MathF.Abs(aside), beforeTheChest), ahead);
        Transform.LocalPosition = Transform.LocalPosition with { X = aside };
    }

    void TakeHold(PersonRenderer? next)
    {
        if (holder is not null && holder != next) holder.Holds = false;
        holder = next;
        // Somebody may have let go of another thing meanwhile.
        if (holder is not null) holder.Holds = true;
    }
}
