using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Maps;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Maps;

/// <summary>Finds how somebody gets out of the picture, or to the nearest door.</summary>
/// <param name="avoided">Somebody who stands in the way.</param>
public sealed class WayOut(MapRoom room, Vector2 avoided)
{
    const float stride = .5f;
    const float elbowRoom = .9f;
    const float threshold = .5f;
    const float seat = 1.5f;
    const float beyond = 3;

    static readonly (int X, int Y)[] sides = [(0, 1), (0, -1), (1, 0), (-1, 0)];

    readonly MapFloor floor = new(room, StoryConditions.Instance.IsNow);
    readonly Bounds[] doors =
        [.. room.Areas.Where(static x => x.Kind == MapAreaKind.Exit && StoryConditions.Instance.IsNow(x.Limits)).Select(static x => x.Bounds.Grown(threshold))];

    /// <summary>The corners of the way. It is empty for whoever is at a door already, and where none leads out.</summary>
    /// <param name="ahead">They rather go on than back.</param>
    public IEnumerable<Vector2> Find(Vector2 from, Vector2 ahead)
    {
        var before = new Dictionary<(int X, int Y), (int X, int Y)> { [default] = default };
        var next = new PriorityQueue<((int X, int Y) Cell, float Length), float>([((default, 0), 0)]);
        while (next.TryDequeue(out var way, out _))
        {
            var place = PlaceOf(way.Cell);
            if (Array.Exists(doors, x => x.Contains(place)) || !MapPeople.IsSeen(place)) return Corners(way.Cell).Reverse();
            foreach (var side in sides)
            {
                var cell = (way.Cell.X + side.X, way.Cell.Y + side.Y);
                // The room ends here without a wall: they go on, out of the picture.
                if (!room.Bounds.Contains(PlaceOf(cell))) return Corners(way.Cell).Reverse().Append(place + new Vector2(side.X, side.Y) * beyond);
                if (before.ContainsKey(cell) || !IsOpen(PlaceOf(cell), place)) continue;
                before[cell] = way.Cell;
                var length = way.Length + 2 - Vector2.Dot(new Vector2(side.X, side.Y), ahead);
                next.Enqueue((cell, length), length);
            }
        }
        return [];

        bool IsOpen(Vector2 to, Vector2 at) => (floor.IsFree(to) || IsGettingUp(to, at)) && !Jostles(to, at);

        // What one sits on is in the way itself, up to the first free step.
        bool IsGettingUp(Vector2 to, Vector2 at) => to.DistanceTo(from) < seat && !floor.IsFree(at);

        bool Jostles(Vector2 to, Vector2 at) => to.DistanceTo(avoided) <= elbowRoom && to.DistanceTo(avoided) <= at.DistanceTo(avoided);

        Vector2 PlaceOf((int X, int Y) cell) => from + new Vector2(cell.X, cell.Y) * stride;

        IEnumerable<Vector2> Corners((int X, int Y) cell)
        {
            for (var last = (0, 0); cell != default; cell = before[cell])
            {
                var step = (cell.X - before[cell].X, cell.Y - before[cell].Y);
                if (step != last) yield return PlaceOf(cell);
                last = step;
            }
        }
    }
}
