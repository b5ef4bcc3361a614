using Zentoria.Engine.Physics;

namespace Zentoria.World.TapToWalk;

/// <summary>What stands in somebody's way: walls, people, and ways out that they do not mean. The chair they get up from does not.</summary>
public sealed class Obstacles(LayerMask layers, Collider? agent)
{
    readonly List<Collider> found = [];
    readonly List<Collider> seat = [];
    readonly List<Collider> meant = [];
    bool isDry;

    /// <summary>Before each walk.</summary>
    /// <param name="isDry">Not over ice.</param>
    public void LookAround(Vector2 from, Vector2 to, bool isDry = false)
    {
        this.isDry = isDry;
        PhysicsSystem.Current.OverlapPoint(from, layers, seat);
        seat.RemoveAll(x => x == agent || x.IsTrigger);
        WaysOut.FindMeant(from, to, layers, meant);
    }

    /// <summary>Whether the walk ends at a door, a road or stairs.</summary>
    public bool IsWayOutMeant => meant.Count > 0;

    public bool IsSolid(Collider collider) => !collider.IsTrigger && collider != agent && !seat.Contains(collider);

    /// <summary>Whoever walks past it does not go out there. Ice is another to whoever stays dry.</summary>
    public bool IsOtherWayOut(Collider collider) => WaysOut.Is(collider) ? !meant.Contains(collider) : isDry && IsIce(collider);

    public static bool IsIce(Collider collider) => collider.Object.Tag == "Ice";

    public bool IsFree(Vector2 place, float radius)
    {
        PhysicsSystem.Current.OverlapCircle(place, radius, layers, found);
        foreach (var collider in found)
            if (IsSolid(collider) || IsOtherWayOut(collider)) return false;
        return true;
    }

    /// <summary>Getting up is one step, and as long as whoever gets up is wide.</summary>
    public bool IsAtSeat(Vector2 place)
    {
        if (seat.Count == 0 || agent is null) return false;
        PhysicsSystem.Current.OverlapCircle(place, agent.Bounds.Size.X / 2, layers, found);
        return found.Exists(seat.Contains);
    }
}
