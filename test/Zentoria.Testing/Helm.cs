using System.Numerics;
using R3;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Interaction;
using Zentoria.World.TapToWalk;
using Zentoria.World.Vehicles;

namespace Zentoria.Testing;

/// <summary>Takes boats and camels to where one wants to go, with the player's own device.</summary>
public sealed class Helm(TestGame game, Traveller player)
{
    const float step = .5f;
    const float close = .3f;
    /// <summary>Nearly as far as arms get: of a jetty, only the edge lies nearer to some boats.</summary>
    const float boardingReach = 2.75f;
    /// <summary>So far one gets off.</summary>
    const float fromShore = 2.9f;
    /// <summary>A click on the vehicle itself leads nowhere.</summary>
    const float ownLength = 3;
    /// <summary>So far above and below the boat one still sees what one clicks.</summary>
    const float clickable = 4;
    const int patience = 30;

    static readonly (int X, int Y)[] neighbours = [(1, 0), (-1, 0), (0, 1), (0, -1)];

    public void Board(string vehicle)
    {
        game.Seconds(1);
        player.Attend();
        var carrier = game.Find(vehicle).Get<PassengerCarrier>()!;
        for (var tries = 0; !carrier.ContainsPlayer(); tries++)
        {
            if (tries == patience) throw new InvalidOperationException($"Nobody gets on {vehicle} at {carrier.Transform.Position}.");
            player.Feet.GoTo(game.Find(vehicle).GetInChildren<CarrierInteractable>()!, carrier.ContainsPlayer, boardingReach, near: 8);
            if (!carrier.ContainsPlayer()) player.Hands.Interact(game.Find(vehicle));
            player.Feet.Rest();
            // One sits down first.
            game.Seconds(1.2);
            player.Attend();
        }
    }

    /// <summary>Goes on until the vehicle is so near, or something else is so.</summary>
    public void SailTo(string vehicle, Vector2 goal, float near, Func<bool>? isThere = null)
    {
        var boat = game.Find(vehicle);
        for (var legs = 0; !IsThere(); legs++)
        {
            if (legs == patience) throw new InvalidOperationException($"{vehicle} gets only to {boat.Transform.Position} on the way to {goal}.");
            var way = FindWay(boat, goal, near * .9f)
                ?? throw new InvalidOperationException($"No water leads {vehicle} from {boat.Transform.Position} to {goal}.");
            if (player.Hands.Way == Way.Mouse) Click(boat, way, goal, IsThere);
            else Push(boat, way, IsThere);
            if (!player.IsAtEase) player.Attend();
        }

        bool IsThere() => PlaceOf(boat).DistanceTo(goal) <= near || isThere?.Invoke() == true;
    }

    /// <summary>Turns to something that answers from board: by a click on it from afar, by the key beside it.</summary>
    public void TurnTo(string vehicle, IInteractable thing)
    {
        var (interactor, place) = (game.Get<Interactor>("Player"), PlaceOf(thing.Transform.Object));
        var isMet = false;
        using var meeting = interactor.OnInteractionStarted.Subscribe(x => isMet |= x == thing);
        if (player.Hands.Way == Way.Mouse) SailTo(vehicle, place, clickable, () => isMet);
        else SailTo(vehicle, place, 0, () => interactor.Target.Value == thing);
        if (!isMet) player.Hands.Interact(thing.Transform.Object);
        game.Until(() => isMet, 20);
        // One looks at what has come of it before one steers again.
        game.Seconds(1);
    }

    /// <param name="near">Gets off at the shore nearest to that.</param>
    public void GetOff(string vehicle, string near)
    {
        var boat = game.Find(vehicle);
        var carrier = boat.Get<PassengerCarrier>()!;
        var sensor = boat.Get<DisembarkationSpotSensor>()!;
        var to = PlaceOf(game.Find(near));
        var shore = game.App.Scenes.FindComponents<PassengerDisembarkationSpot>().Select(static x => x.Transform.Position.ToVector2())
            .OrderBy(x => x.DistanceTo(to))
            .First(x => FindWay(boat, x, fromShore * .9f) is not null);
        SailTo(vehicle, shore, 0, () => sensor.NearestSpot is { } spot && spot.Transform.Position.ToVector2().DistanceTo(shore) < fromShore);
        if (player.Hands.Way != Way.Mouse) PushTowards(boat, shore, .6);
        game.Seconds(.3);
        if (player.Hands.Way == Way.Mouse) player.Hands.Use("GetOff");
        else player.Hands.Interact(boat);
        game.Until(() => !carrier.ContainsPlayer(), 3);
        game.Seconds(.5);
    }

    /// <summary>As far ahead as one sees a straight way.</summary>
    void Click(SceneObject boat, List<Vector2> way, Vector2 goal, Func<bool> isThere)
    {
        var at = PlaceOf(boat);
        var hasRoom = WaterOf(boat);
        var view = WorldCamera.Current!.Bounds.Grown(-1.2f);
        var next = way.FindLast(x => view.Contains(x) && !Feet.IsCovered(x) && Enumerable.Range(1, 30).All(i => hasRoom(Vector2.Lerp(at, x, i / 30f))));
        if (next == default) next = way[0];
        if (at.DistanceTo(next) < ownLength) next = at + Vector2.Normalize((next == way[^1] ? goal : next) - at) * ownLength;
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(next));
        game.Frames(4);
        var walker = boat.Get<ClickToMoveController>()!;
        game.Until(() => !walker.IsMoving || isThere(), 60);
        game.Frames(4);
        player.Note($"sails {boat.Name} from {at} towards {next} to {boat.Transform.Position}");
    }

    void Push(SceneObject boat, List<Vector2> way, Func<bool> isThere)
    {
        foreach (var next in way)
            for (var frames = 0; PlaceOf(boat).DistanceTo(next) > close && !isThere() && frames < 60; frames++) PushTowards(boat, next, 0);
        player.Hands.Walk(Vector2.Zero);
        game.Frames(4);
    }

    void PushTowards(SceneObject boat, Vector2 place, double seconds)
    {
        var left = place - PlaceOf(boat);
        player.Hands.Walk(MathF.Abs(left.X) > MathF.Abs(left.Y) ? new Vector2(MathF.Sign(left.X), 0) : new Vector2(0, MathF.Sign(left.Y)));
        game.Frames(1);
        if (seconds == 0) return;
        game.Seconds(seconds);
        player.Hands.Walk(Vector2.Zero);
    }

    static Vector2 PlaceOf(SceneObject one) => one.Transform.Position.ToVector2();

    static Func<Vector2, bool> WaterOf(SceneObject boat) => boat.Get<WaterKeeper>()!.HasRoom;

    /// <summary>Wherever it gets from where it lies, in the order of getting there.</summary>
    public static List<Vector2> PlacesOf(SceneObject boat)
    {
        var (found, hasRoom) = (new List<Vector2> { PlaceOf(boat) }, WaterOf(boat));
        var seen = new HashSet<Vector2>(found);
        for (var i = 0; i < found.Count; i++)
            foreach (var (x, y) in neighbours)
                if (found[i] + new Vector2(x, y) * step is var next && seen.Add(next) && hasRoom(next)) found.Add(next);
        return found;
    }

    /// <summary>The shortest way to so near the goal, from where the vehicle is.</summary>
    static List<Vector2>? FindWay(SceneObject boat, Vector2 goal, float near)
    {
        var (start, hasRoom) = (PlaceOf(boat), WaterOf(boat));
        var before = new Dictionary<(int, int), (int, int)?> { [(0, 0)] = null };
        var open = new Queue<(int X, int Y)>([(0, 0)]);
        var (nearest, last) = (float.MaxValue, (0, 0));
        while (open.TryDequeue(out var cell))
        {
            var left = PlaceAt(cell).DistanceTo(goal);
            if (left < nearest) (nearest, last) = (left, cell);
            if (left <= near) break;
            foreach (var (x, y) in neighbours)
            {
                var next = (cell.X + x, cell.Y + y);
                if (before.ContainsKey(next) || !hasRoom(PlaceAt(next))) continue;
                before[next] = cell;
                open.Enqueue(next);
            }
        }
        if (near > 0 && nearest > near) return null;
        var way = new List<Vector2>();
        for ((int, int)? at = last; at is { } cell; at = before[cell]) way.Add(PlaceAt(cell));
        way.Reverse();
        return way.Count > 1 ? way[1..] : way;

        Vector2 PlaceAt((int X, int Y) cell) => start + new Vector2(cell.X, cell.Y) * step;
    }
}
