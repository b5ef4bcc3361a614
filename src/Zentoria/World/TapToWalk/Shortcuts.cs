namespace Zentoria.World.TapToWalk;

static class Shortcuts
{
    /// <summary>Leaves out the points between two that see each other, so that nobody goes in steps across a square.</summary>
    public static Queue<Vector2> Straighten(Vector2 origin, Vector2[] points, Func<Vector2, Vector2, bool> isFree)
    {
        var way = new Queue<Vector2>();
        for (var (from, at) = (origin, -1); at < points.Length - 1; from = points[at])
        {
            at = FindLastSeen(from, points, at + 1, isFree);
            way.Enqueue(points[at]);
        }
        return way;
    }

    /// <summary>In steps that grow as long as the way is free, and shrink again before the corner.</summary>
    static int FindLastSeen(Vector2 from, Vector2[] points, int next, Func<Vector2, Vector2, bool> isFree)
    {
        var step = 1;
        for (; IsSeen(next + step); step *= 2) next += step;
        for (; step > 0; step /= 2)
            if (IsSeen(next + step)) next += step;
        return next;

        bool IsSeen(int index) => index < points.Length && isFree(from, points[index]);
    }
}
