using Zentoria.Engine.Physics;
using Zentoria.Engine.World;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.TapToWalk;

namespace Zentoria.World.Interaction;

/// <summary>Where the player can stand so that one sees who meets whom.</summary>
static class FaceToFace
{
    const float shoulder = .6f;
    const float head = .9f;
    const float behind = .3f;
    const float behindBoard = .6f;
    const float elbowRoom = .9f;

    /// <summary>Whoever serves leaves some room between themselves and the counter.</summary>
    const float nearestCounter = .45f, farthestCounter = .95f;

    /// <summary>Whoever stops takes a little longer to stand.</summary>
    static readonly Vector2[] around = [Vector2.Zero, new(-.15f, 0), new(.15f, 0), new(0, -.15f), new(0, .15f)];

    /// <summary>A body's width to either side; above and below one sees both faces from a little farther.</summary>
    static readonly Vector2[] beside = [new(1.2f, 0), new(-1.2f, 0), new(0, -1.2f), new(0, 1.4f)];

    /// <summary>Nobody talks to somebody in whom they stand, or with their back in somebody else's face.</summary>
    /// <returns>Where there is room to stand, be it where the player does already.</returns>
    public static Vector2 FindRoom(Collider player, IInteractable other)
    {
        var (here, place) = (player.Transform.Position.ToVector2(), Interactor.PositionOf(other));
        if (here.DistanceTo(place) >= elbowRoom && !IsCovering(here, other)) return here;
        var obstacles = new Obstacles(LayerMask.Of(0), player);
        return beside.Select(x => place + x).Where(x => obstacles.IsFree(x, player.Bounds.Size.X / 2) && !IsCovering(x, other))
            .OrderByDescending(x => SightOf(x, place)).ThenBy(x => here.DistanceTo(x)).DefaultIfEmpty(here).First();
    }

    static bool IsCovering(Vector2 from, IInteractable other)
    {
        var before = new List<Collider>();
        PhysicsSystem.Current.OverlapCircle(from + new Vector2(0, head / 2), head / 2, LayerMask.Of(2), before);
        return before.Exists(x => x.Get<IInteractable>() is { Kind: InteractableKind.Somebody } somebody && somebody != other
            && Hides(from, Interactor.PositionOf(somebody)));
    }

    /// <summary>A thing is best looked at from before it, and a board only from there.</summary>
    public static Sight SightOf(Vector2 from, SceneObject other)
    {
        if (other.Get<IInteractable>() is not { Kind: not InteractableKind.Somebody } thing) return SightOf(from, Interactor.PositionOf(other));
        if (!CanRead(from, thing)) return Sight.None;
        return !IsSeen(from) ? Sight.Hidden : from.Y > Interactor.PositionOf(thing).Y + behind ? Sight.Good : Sight.Best;
    }

    public static bool CanRead(Vector2 from, IInteractable thing) => !thing.IsBoard || from.Y < Interactor.PositionOf(thing).Y + behindBoard;

    /// <summary>Side by side, neither of two people who turn to each other has their back to us.</summary>
    public static Sight SightOf(Vector2 from, Vector2 somebody) =>
        !IsSeen(from, somebody) ? Sight.Hidden : Vector2.Abs(somebody - from) is var away && away.X > away.Y ? Sight.Best : Sight.Good;

    public static bool IsBehindCounter(SceneObject other)
    {
        if (Attention.KindOf(other) != InteractableKind.Somebody) return false;
        var (feet, hits) = (Interactor.PositionOf(other), new List<ColliderHit>());
        PhysicsSystem.Current.Raycast(feet - new Vector2(0, nearestCounter), -Vector2.UnitY, farthestCounter - nearestCounter, LayerMask.Of(0), hits);
        return hits.Exists(static x => !x.Collider.IsTrigger);
    }

    /// <summary>Customers stay on their side, be it beside another; where there is none, one goes round.</summary>
    public static Sight SightOverCounter(Vector2 from, Vector2 somebody, float near)
    {
        if (!IsSeen(from, somebody)) return Sight.Hidden;
        if (somebody.Y - from.Y > farthestCounter) return Math.Abs(somebody.X - from.X) < shoulder ? Sight.Best : Sight.Good;
        return from.DistanceTo(somebody) <= near ? Sight.Fair : Sight.Hidden;
    }

    /// <summary>Nothing stands before the player there, and neither of the two before the other.</summary>
    public static bool IsSeen(Vector2 from, Vector2 somebody) => !Hides(from, somebody) && !Hides(somebody, from) && IsSeen(from);

    /// <summary>Whether somebody at one place is drawn over the face of somebody at the other.</summary>
    public static bool Hides(Vector2 from, Vector2 other) => other - from is { X: > -shoulder and < shoulder, Y: > 0 and < head };

    /// <summary>On an arched bridge one stands above everything else.</summary>
    static bool IsSeen(Vector2 from) =>
        WorldSystem.Instance.Floor?.Arch(from).Height > 0 || Array.TrueForAll(around, x => WorldSystem.Instance.View.IsFaceSeen(from + x));
}
