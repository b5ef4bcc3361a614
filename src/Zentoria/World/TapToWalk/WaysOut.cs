using Zentoria.Engine.Physics;
using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Contacts;
using Zentoria.World.Directions;

namespace Zentoria.World.TapToWalk;

/// <summary>Doors, roads and stairs, as whoever clicks sees them.</summary>
public static class WaysOut
{
    const float doorHeight = 2.5f;
    const float around = 1;
    const float doorstep = .3f;
    const float closer = .2f;
    const float step = .2f;
    const float markSize = .6f;

    /// <summary>They lie on the ground; the many things to look at do not have to be asked.</summary>
    public static bool Is(Collider collider) => collider.IsTrigger && collider.Object.Layer == 0 && collider.Get<ITeleporter>() is not null;

    /// <summary>Those that somebody at one place means by a click on another.</summary>
    public static void FindMeant(Vector2 from, Vector2 click, LayerMask layers, List<Collider> found)
    {
        PhysicsSystem.Current.OverlapCircle(click, around, layers, found);
        found.RemoveAll(x => !Is(x) || !IsMarkedAt(x, click) && DistanceTo(x, click) > FarthestClickOn(x, from));
        if (layers.Contains(0) && FindDrawn(click) is { } drawn && !found.Contains(drawn)) found.Add(drawn);
    }

    /// <summary>The pavement before a door is no door, and whoever stands beside a way out and clicks no nearer to it stays here.</summary>
    static float FarthestClickOn(Collider way, Vector2 from) =>
        Math.Min(LeadsUp(way.Object) ? doorstep : around, Math.Max(0, DistanceTo(way, from) - closer));

    /// <summary>The stairs, the door or the train whose picture is clicked; there may be ground behind it.</summary>
    public static Collider? FindDrawn(Vector2 click) => FindStairs(click) ?? FindDoor(click) ?? FindTrain(click);

    static Collider? FindStairs(Vector2 click)
    {
        var below = new List<Collider>();
        PhysicsSystem.Current.OverlapPoint(click, LayerMask.Of(0), below);
        return below.Find(static x => Is(x) && x.Get<DirectionalObjectTeleporterOnContact>() is not null);
    }

    /// <summary>A door is part of the drawing of its house; one goes in at its foot.</summary>
    public static Collider? FindDoor(Vector2 click)
    {
        var below = new List<Collider>();
        for (var height = 0f; height <= doorHeight; height += step)
        {
            PhysicsSystem.Current.OverlapPoint(click - new Vector2(0, height), LayerMask.Of(0), below);
            if (below.Find(static x => Is(x) && LeadsUp(x.Object)) is { } door) return door;
        }
        return null;
    }

    /// <summary>A train stands on this side of the platform's edge, at which one gets on.</summary>
    static Collider? FindTrain(Vector2 click)
    {
        var above = new List<Collider>();
        PhysicsSystem.Current.OverlapPoint(click, LayerMask.Of(0), above);
        if (above.TrueForAll(static x => x.IsTrigger)) return null;
        for (var height = step; height <= doorHeight; height += step)
        {
            PhysicsSystem.Current.OverlapPoint(click + new Vector2(0, height), LayerMask.Of(0), above);
            if (above.Find(static x => Is(x) && x.Get<SceneTeleporter>() is not null && DirectionOf(x.Object) is (null or Direction2D.Down)) is { } edge)
                return edge;
        }
        return null;
    }

    /// <summary>The arrow that shows the way to the task.</summary>
    static bool IsMarkedAt(Collider way, Vector2 click) => way.Object.Children.Any(x => x.Transform.Position.ToVector2().DistanceTo(click) < markSize);

    static bool LeadsUp(SceneObject way) => DirectionOf(way) == Direction2D.Up;

    static Direction2D? DirectionOf(SceneObject way) =>
        way.Get<TriggerOnWalkerWithTagEnter2D>()?.Direction ?? way.Get<DirectionalObjectTeleporterOnContact>()?.Direction;

    static float DistanceTo(Collider way, Vector2 place) => way.ClosestPoint(place).DistanceTo(place);
}
