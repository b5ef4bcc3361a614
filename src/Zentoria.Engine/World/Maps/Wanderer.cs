using System.Numerics;

namespace Zentoria.Engine.World.Maps;

/// <summary>Somebody who strolls about a place, now here, now there, and rests in between.</summary>
sealed class Wanderer
{
    const float speed = 1.1f;

    readonly Vector2 home;
    readonly float reach;
    readonly MapFloor floor;
    readonly Random random;
    Vector2 from, to;
    double left, arrives, leavesAgain;

    public Wanderer(Vector2 home, float reach, MapFloor floor, int seed)
    {
        (this.home, this.reach, this.floor) = (home, reach, floor);
        random = new Random(seed);
        from = to = home;
        leavesAgain = random.NextDouble() * 5;
    }

    public readonly record struct Place(Vector2 Point, bool Walks, bool GoesRight, Vector2 Way);

    public Place At(double time)
    {
        if (time >= leavesAgain || time < left) Choose(time);
        var walks = time < arrives;
        var point = walks ? Vector2.Lerp(from, to, (float)((time - left) / (arrives - left))) : to;
        return new Place(point, walks, to.X > from.X, to - from);
    }

    void Choose(double time)
    {
        var target = home + new Vector2(random.NextSingle() * 2 - 1, (random.NextSingle() * 2 - 1) / 2) * reach;
        from = to;
        if (floor.IsFree(from, target)) to = target;
        left = time;
        arrives = time + Vector2.Distance(from, to) / speed;
        leavesAgain = arrives + 1 + random.NextDouble() * 4;
    }
}
