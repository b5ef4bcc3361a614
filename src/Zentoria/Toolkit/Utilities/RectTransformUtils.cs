using Zentoria.Engine.Canvas;

namespace Zentoria.Toolkit.Utilities;

public static class RectTransformUtils
{
    /// <summary>Which of two elements a reader comes to first.</summary>
    public static bool IsMoreTopLeft(RectTransform a, RectTransform b)
    {
        var (first, second) = (a.Position, b.Position);
        var tolerance = Math.Max(1e-6f * Math.Max(MathF.Abs(first.Y), MathF.Abs(second.Y)), 8 * float.Epsilon);
        return MathF.Abs(second.Y - first.Y) < tolerance ? first.X < second.X : first.Y > second.Y;
    }
}
