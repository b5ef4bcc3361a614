using Zentoria.Engine.World;
using Zentoria.World.TapToWalk;

namespace Zentoria.World.Interaction;

/// <summary>Where the player can stand so that one sees who meets whom.</summary>
static class FaceToFace
{
    const float shoulder = .6f;
    const float head = .9f;
    const float behind = .3f;

    /// <summary>Whoever stops takes a little longer to stand.</summary>
    static readonly Vector2[] around = [Vector2.Zero, new(-.15f, 0), new(.15f, 0), new(0, -.15f), new(0, .15f)];

    /// <summary>Nobody reads a notice from behind.</summary>
    public static Sight SightOf(Vector2 from, IInteractable other)
    {
        var place = Interactor.PositionOf(other);
        if (other.Priority > 0) return SightOf(from, place);
        return !IsSeen(from) ? Sight.Hidden : from.Y > place.Y + behind ? Sight.Good : Sight.Best;
    }

    /// <summary>Side by side, neither of two people who turn to each other has their back to us.</summary>
    public static Sight SightOf(Vector2 from, Vector2 somebody) =>
        !IsSeen(from, somebody) ? Sight.Hidden : Vector2.Abs(somebody - from) is var away && away.X > away.Y ? Sight.Best : Sight.Good;

    /// <summary>Nothing stands before the player there, and neither of the two before the other.</summary>
    public static bool IsSeen(Vector2 from, Vector2 somebody) => !Hides(from, somebody) && !Hides(somebody, from) && IsSeen(from);

    /// <summary>Whether somebody at one place is drawn over the face of somebody at the other.</summary>
    public static bool Hides(Vector2 from, Vector2 other) => other - from is { X: > -shoulder and < shoulder, Y: > 0 and < head };

    /// <summary>On an arched bridge one stands above everything else.</summary>
    static bool IsSeen(Vector2 from) =>
        WorldSystem.Instance.Floor?.Arch(from).Height > 0 || Array.TrueForAll(around, x => WorldSystem.Instance.View.IsFaceSeen(from + x));
}
