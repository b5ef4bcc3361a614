namespace Zentoria.Engine.Text;

/// <summary>Smooth chance for shaking letters: near places have near values, about 0 to 1 with .5 at whole numbers.</summary>
public static class Noise
{
    public static float At(float x, float y)
    {
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (dx, dy) = (x - column, y - row);
        var upper = float.Lerp(Slope(column, row, dx, dy), Slope(column + 1, row, dx - 1, dy), Ease(dx));
        var lower = float.Lerp(Slope(column, row + 1, dx, dy - 1), Slope(column + 1, row + 1, dx - 1, dy - 1), Ease(dx));
        return .5f + .7f * float.Lerp(upper, lower, Ease(dy));
    }

    static float Ease(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    /// <summary>Every corner of the grid rises in a direction of its own.</summary>
    static float Slope(int column, int row, float dx, float dy)
    {
        var hash = (uint)column * 0x9E3779B1 ^ (uint)row * 0x85EBCA77;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
        var (sin, cos) = MathF.SinCos((hash ^ hash >> 13) % 4096 * (MathF.Tau / 4096));
        return dx * cos + dy * sin;
    }
}
