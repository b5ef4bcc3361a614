using System.Numerics;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Contacts;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.TapToWalk;
using Zentoria.World.Things;
using Zentoria.World.Walking;

namespace Zentoria.Testing;

/// <summary>Finds the way through the world as it stands and walks it with the player's own device.</summary>
/// <param name="attend">Sees to whatever comes in between.</param>
public sealed class Feet(TestGame game, Hands hands, Action attend)
{
    const float step = .25f;
    const float width = .25f;
    const float ownWidth = .19f;
    const float close = .1f;
    const float reach = 1.6f;
    const float beforeBoard = 1;
    const float besideStairs = 1.3f;
    /// <summary>From so far they are clicked on. Nearer by, the ground may belong to what lies beside them.</summary>
    const float clickOnStairs = 2;
    const float doorway = 1.6f;
    const int clickAhead = 28;
    const float frame = 2;
    const float onOneself = .5f;
    const float straightAhead = 4;
    const double patience = 60;
    const double secondsOfAnswer = 8;
    const int longestRound = 60;

    static readonly (int X, int Y)[] neighbours = [(0, 1), (0, -1), (-1, 0), (1, 0)];
    /// <summary>So far ahead one clicks to set off on ice: above one's own head, but not on what ends the slide.</summary>
    static readonly float[] pushes = [2.3f, 1.5f, 1, .7f];
    static readonly Vector2[] fidgets = [new(1.5f, 0), new(-1.5f, 0), new(0, 1.5f), new(0, -1.5f), new(1, 1), new(-1, -1)];
    static readonly LayerMask solid = LayerMask.Of(0, 2);

    readonly List<Collider> found = [];
    int fidgeted;
    /// <summary>On this walk a click on the edge of the picture did not lead there: what one sees on top of a wall is far away.</summary>
    bool isLost;
    /// <summary>The next step would be a click on whoever stands there, or on oneself, which means them, too.</summary>
    bool isAsNearAsClicksGet;

    Vector2 At => Player.Transform.Position.ToVector2();
    SceneObject Player => game.App.Scenes.FindByTag("Player")!;
    MapScene Map => game.Get<TileMap>("Map").Scene;

    /// <summary>Until the thing is the one the player would turn to, or near enough for a click.</summary>
    /// <param name="isMet">A click on the way may already have meant it.</param>
    /// <param name="near">From here a mouse clicks on it, at first to go there.</param>
    public void GoTo(IInteractable thing, Func<bool> isMet, float reach = reach, float near = 0)
    {
        var interactor = Player.Get<Interactor>()!;
        for (var tries = 0; !IsMeant(); tries++)
        {
            if (tries == 8)
                throw new InvalidOperationException(
                    $"Beside '{thing.Transform.Object.Name}' the player turns to '{interactor.Target.Value?.Transform.Object.Name}' only.");
            var target = Interactor.PositionOf(thing) - new Vector2(0, thing.IsBoard ? beforeBoard : 0);
            Walk(target, reach, IsMeant);
            // A suitcase has moved on by then, and comes by again to whoever waits beside its belt.
            for (var waited = 0; waited < longestRound && thing.Transform.Object.Get<RideAlong>() is not null && !IsMeant(); waited++) game.Seconds(1);
            // Beside somebody else one steps closer.
            if (Find(target, reach - .15f).Way is not null) reach -= .15f;
            if (!IsMeant() && hands.Way != Way.Mouse) Hold(Main(target - At), .06);
        }

        bool IsMeant() => isMet()
            || (hands.Way == Way.Mouse ? interactor.IsPartOfTargetCandidate(thing) || IsClickable() : ReferenceEquals(interactor.Target.Value, thing));

        bool IsClickable()
        {
            var place = thing.Transform.Position.ToVector2();
            return At.DistanceTo(place) < near && !IsCovered(place + Hands.WhereOneClicks);
        }
    }

    public void Rest() => game.Until(() => !IsFree || Player.Get<ClickToMoveController>() is not { IsMoving: true }, patience);

    /// <summary>Clicks on beside the player while the game is busy, as people do. Nothing that lies there is meant.</summary>
    public void Fidget()
    {
        if (!game.IsShown || WorldCamera.Current is not { } camera || game.App.Scenes.FindByTag("Player") is not { ActiveInHierarchy: true }) return;
        var place = At + fidgets[fidgeted++ % fidgets.Length];
        if (IsWalkable(place) && !IsTouchable(place) && !IsBesideStairs(place) && !IsCovered(place)) game.Devices.Click(camera.WorldToScreen(place));
    }

    /// <summary>A click there would mean a button, or what is written over the world.</summary>
    public static bool IsCovered(Vector2 place)
    {
        var hits = new List<CanvasHit>();
        EventSystem.Instance.Raycast(WorldCamera.Current!.WorldToScreen(place), hits);
        return hits.Count > 0;
    }

    public void GoTo(string spot) => Walk(Map.Rooms.SelectMany(x => x.Spots).First(x => x.Name == spot).At, .7f, static () => false);

    public void GoTo(Vector2 place) => Walk(place, .3f, static () => false);

    /// <summary>Onto something that lies on the ground: with a mouse by a click on it, as soon as it is in sight.</summary>
    public void StepOn(Vector2 place)
    {
        if (hands.Way == Way.Mouse)
        {
            Walk(place, .3f, () => WorldCamera.Current!.Bounds.Grown(-frame).Contains(place) && !IsCovered(place));
            // So soon after the last click on the way it would be the second half of a double click.
            game.Seconds(.6);
            game.Devices.Click(WorldCamera.Current!.WorldToScreen(place));
            game.Frames(3);
            Rest();
        }
        else GoTo(place);
    }

    /// <summary>Straight on for a while, whatever comes of it.</summary>
    public void Go(Vector2 direction, double seconds)
    {
        if (hands.Way == Way.Mouse) game.Devices.Click(WorldCamera.Current!.WorldToScreen(At + direction * straightAhead));
        else hands.Walk(direction);
        game.Seconds(seconds);
        hands.Walk(Vector2.Zero);
    }

    /// <summary>Through doors and along roads.</summary>
    public void GoToScene(string scene) => Patience.While(() => game.App.Scenes.Active.Path != scene, () =>
    {
        var here = game.App.Scenes.Active.Path;
        var way = WayTo(here, scene) ?? throw new InvalidOperationException($"No way leads from {here} to {scene}.");
        Enter(way, () => game.App.Scenes.Active.Path != here);
        game.Until(() => game.App.Scenes.FindByTag("Player") is not null && game.IsShown, 30);
    });

    void Walk(Vector2 target, float reach, Func<bool> isThere, bool isAtDoor = false)
    {
        isLost = isAsNearAsClicksGet = false;
        for (var detours = 0; !isThere(); detours++)
        {
            // Through the door already, while the next place is being loaded.
            game.Until(() => game.IsShown);
            if (isThere()) return;
            // Out of the seat, or away from whoever stands close.
            foreach (var (x, y) in neighbours.Reverse())
                if (!IsIce(At) && !IsWalkable(At)) Hold(new Vector2(x, y), .3);
            // Somebody who was clicked instead of the ground stays to answer, and strolls on afterwards.
            if (detours % 5 == 4) game.Seconds(secondsOfAnswer);
            if (detours == 20) throw new InvalidOperationException($"In {Map.Name} the player gets stuck at {At} on the way to {target}.");
            var (way, stairs, slide) = Find(target, reach, withStairs: !isAtDoor);
            if (way is null && detours < 5)
            {
                // Somebody stands in the only way, and will walk on. In a narrow lane one makes room.
                game.Seconds(2);
                var (x, y) = neighbours[detours % neighbours.Length];
                Hold(new Vector2(x, y), .3);
                continue;
            }
            if (way is null) throw new InvalidOperationException($"In {Map.Name} no way leads from {At} to {target}.");
            if (stairs is not null && hands.Way == Way.Mouse) way.RemoveAll(x => x.DistanceTo(stairs.Bounds.Center) < clickOnStairs);
            if (!Follow(way, isThere) && !IsFree)
            {
                attend();
                continue;
            }
            if (isThere()) return;
            if (slide is { } direction)
            {
                Slide(direction);
                continue;
            }
            if (stairs is not null)
            {
                var end = EndOf(stairs);
                Enter(stairs, () => At.DistanceTo(end) < 1);
                game.Seconds(.6);
                continue;
            }
            if (isAsNearAsClicksGet || At.DistanceTo(target) <= reach + step * 2) return;
        }
    }

    /// <summary>On ice one step is enough.</summary>
    void Slide(Vector2 direction)
    {
        if (hands.Way == Way.Mouse)
            game.Devices.Click(
                WorldCamera.Current!.WorldToScreen(At + direction * Array.Find(pushes, x => x == pushes[^1] || !IsTouchable(At + direction * x))));
        else hands.Walk(direction);
        game.Seconds(.5);
        hands.Walk(Vector2.Zero);
        game.Until(() => !Player.Get<WalkManager>()!.IsSliding);
    }

    /// <summary>Stands before it and walks in the way it asks for.</summary>
    void Enter(MapArea way, Func<bool> isThrough)
    {
        var inside = InsideOf(way);
        var box = way.Bounds;
        var front = box.Center - inside * (box.Size * .5f + new Vector2(.6f));
        var isStairs = way.Scene == Map.Name;
        Walk(front, hands.Way != Way.Mouse ? .4f : isStairs ? clickOnStairs : 1, isThrough, isAtDoor: isStairs);
        // A click before it may have led through already.
        if (isThrough()) return;
        // One's own head may hide the foot of the door.
        if (hands.Way == Way.Mouse)
            game.Devices.Click(
                WorldCamera.Current!.WorldToScreen(inside == Vector2.UnitY && IsTouchable(box.Center) ? box.Center + inside * doorway : box.Center));
        else hands.Walk(inside);
        game.Frames(1);
        game.Until(() => isThrough() || !IsFree, 8);
        hands.Walk(Vector2.Zero);
        game.Until(isThrough, 20);
    }

    bool IsFree => Player.Get<Interactor>()!.Enabled.Value;

    Vector2 InsideOf(MapArea way)
    {
        var trigger = game.App.Scenes.FindComponents<TriggerOnWalkerWithTagEnter2D>().Find(x => x.Transform.Position.ToVector2() == way.Bounds.Center);
        if (trigger?.Direction is { } direction) return direction.ToVector2();
        var stairs = game.App.Scenes.FindComponents<DirectionalObjectTeleporterOnContact>().Find(x => x.Transform.Position.ToVector2() == way.Bounds.Center);
        return stairs is null or { IsOpenToAllSides: true } ? Main(way.Bounds.Center - At) : stairs.Direction.ToVector2();
    }

    /// <summary>The first way out on the shortest journey.</summary>
    MapArea? WayTo(string from, string scene)
    {
        var first = new Dictionary<string, MapArea?> { [from] = null };
        var open = new Queue<string>([from]);
        while (open.TryDequeue(out var at))
        {
            if (at == scene) return first[at];
            foreach (var exit in WorldSystem.Instance.Maps.Load(at).Rooms.SelectMany(x => x.Areas).Where(x => x.Kind == MapAreaKind.Exit && x.Scene != at))
                if (first.TryAdd(exit.Scene!, first[at] ?? exit)) open.Enqueue(exit.Scene!);
        }
        return null;
    }

    bool Follow(List<Vector2> way, Func<bool> isThere)
    {
        for (var i = 0; i < way.Count; i++)
        {
            if (isThere() || !IsFree) break;
            if (hands.Way == Way.Mouse) i = Click(way, i, isThere);
            else if (!Push(way[i], isThere)) break;
        }
        hands.Walk(Vector2.Zero);
        game.Frames(2);
        return isThere();
    }

    bool Push(Vector2 next, Func<bool> isThere)
    {
        var best = float.MaxValue;
        for (var frames = 0; At.DistanceTo(next) > close && !isThere() && IsFree; frames++)
        {
            var left = At.DistanceTo(next);
            if (left < best - .01f) (best, frames) = (left, 0);
            if (frames > 30) return false;
            hands.Walk(Main(next - At));
            game.Frames(1);
        }
        return true;
    }

    int Click(List<Vector2> way, int from, Func<bool> isThere)
    {
        // A click on somebody, or on oneself, is no step; one beside the stairs takes them.
        var view = WorldCamera.Current!.Bounds.Grown(-frame);
        var to = Enumerable.Range(from, Math.Min(isLost ? clickAhead : way.Count, way.Count - from)).Reverse()
            .FirstOrDefault(x => !IsTouchable(way[x]) && !IsBesideStairs(way[x]) && !IsCovered(way[x]) && (isLost || view.Contains(way[x])), way.Count - 1);
        if (At.DistanceTo(way[to]) < onOneself) return to;
        isAsNearAsClicksGet = At.DistanceTo(way[to]) < 1 && IsTouchable(way[to]) && Player.Get<Interactor>()!.Target.Value is not null;
        if (isAsNearAsClicksGet) return to;
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(way[to]));
        game.Frames(3);
        var walker = Player.Get<ClickToMoveController>()!;
        // After a talk the player stands still for a moment, whatever one clicks.
        if (!walker.IsMoving) game.Seconds(.3);
        game.Until(() => !walker.IsMoving || isThere() || !IsFree, patience);
        isLost |= At.DistanceTo(way[to]) > 1;
        return to;
    }

    void Hold(Vector2 direction, double seconds)
    {
        hands.Walk(direction);
        game.Seconds(seconds);
        hands.Walk(Vector2.Zero);
        game.Frames(3);
    }

    static Vector2 Main(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? new Vector2(MathF.Sign(way.X), 0) : new Vector2(0, MathF.Sign(way.Y));

    /// <summary>The shortest way, up to the first stairs on it. Over ice only where no other leads there, and up to the first slide.</summary>
    (List<Vector2>? Way, MapArea? Stairs, Vector2? Slide) Find(Vector2 target, float reach, bool withStairs = true)
    {
        var found = Find(target, reach, withStairs, withIce: false);
        return found.Way is null ? Find(target, reach, withStairs, withIce: true) : found;
    }

    (List<Vector2>? Way, MapArea? Stairs, Vector2? Slide) Find(Vector2 target, float reach, bool withStairs, bool withIce)
    {
        var start = At;
        var ways = Map.Rooms.SelectMany(x => x.Areas)
            .Where(x => x.Kind == MapAreaKind.Exit && (x.Scene != Map.Name || StoryConditions.Instance.IsNow(x.Limits))).ToArray();
        var from = new Dictionary<(int, int), (int, int)?> { [(0, 0)] = null };
        var open = new Queue<(int X, int Y)>([(0, 0)]);
        while (open.TryDequeue(out var cell))
        {
            var at = PlaceOf(cell);
            if (at.DistanceTo(target) <= reach) return Trace(cell);
            foreach (var (x, y) in neighbours)
            {
                var next = (cell.X + x, cell.Y + y);
                if (IsIce(PlaceOf(next)))
                {
                    if (withIce) next = EndOfSlide(next, x, y);
                    else continue;
                }
                if (from.ContainsKey(next)) continue;
                var place = PlaceOf(next);
                if (Array.Find(ways, way => way.Bounds.Grown(width).Contains(place)) is { } way)
                {
                    if (way.Scene != Map.Name || !withStairs) continue;
                    // The other end of the stairs, on the same grid.
                    var end = EndOf(way);
                    next = ((int)MathF.Round((end.X - start.X) / step), (int)MathF.Round((end.Y - start.Y) / step));
                    if (from.TryAdd(next, cell)) open.Enqueue(next);
                    continue;
                }
                if (Map.RoomAt(place) is null || !IsWalkable(place)) continue;
                from[next] = cell;
                open.Enqueue(next);
            }
        }
        return default;

        Vector2 PlaceOf((int X, int Y) cell) => start + new Vector2(cell.X, cell.Y) * step;

        (int X, int Y) EndOfSlide((int X, int Y) cell, int x, int y)
        {
            while (IsIce(PlaceOf(cell)) && IsWalkable(PlaceOf((cell.X + x, cell.Y + y)))) cell = (cell.X + x, cell.Y + y);
            return cell;
        }

        (List<Vector2>, MapArea?, Vector2?) Trace((int X, int Y) end)
        {
            var way = new List<(int X, int Y)>();
            for ((int, int)? at = end; at is { } cell; at = from[cell]) way.Add(cell);
            way.Reverse();
            var jump = way.FindIndex(1, x => way.IndexOf(x) is var i && (Math.Abs(way[i - 1].X - x.X) + Math.Abs(way[i - 1].Y - x.Y) > 1 || IsIce(PlaceOf(x))));
            if (jump < 0) return (way.Select(PlaceOf).Skip(1).ToList(), null, null);
            var before = way.Take(jump).Select(PlaceOf).Skip(1).ToList();
            var (last, next) = (PlaceOf(way[jump - 1]), PlaceOf(way[jump]));
            var direction = Main(next - last);
            return IsIce(last + direction * step)
                ? (before, null, direction)
                : (before, ways.Where(x => x.Scene == Map.Name).MinBy(x => x.Bounds.Center.DistanceTo(last)), null);
        }
    }

    Vector2 EndOf(MapArea stairs) => Map.Rooms.SelectMany(static x => x.Spots).First(x => x.Name == stairs.Spot).At;

    bool IsIce(Vector2 place) =>
        Map.RoomAt(place) is { } room && room.Ground.Kind((int)(place.X - room.Bounds.Min.X), (int)(room.Bounds.Max.Y - place.Y)).Steps == "ice";

    bool IsBesideStairs(Vector2 place) => Map.Rooms.SelectMany(x => x.Areas)
        .Any(x => x.Kind == MapAreaKind.Exit && x.Bounds.Grown(besideStairs).Contains(place));

    bool IsTouchable(Vector2 place)
    {
        PhysicsSystem.Current.OverlapPoint(place, LayerMask.Of(3), found);
        return found.Count > 0 && !found.Exists(static x => x.Get<GroundMark>() is not null);
    }

    bool IsWalkable(Vector2 place)
    {
        // Whoever has slid somewhere leans against what stopped them.
        PhysicsSystem.Current.OverlapCircle(place, IsIce(place) ? ownWidth : width, solid, found);
        return found.TrueForAll(x => x.IsTrigger || x.Object == Player);
    }
}
