using System.Runtime.CompilerServices;

namespace Zentoria.Testing;

public static class Patience
{
    /// <summary>Does something as long as it is needed; fails when so many times have changed nothing.</summary>
    public static void While(Func<bool> isNeeded, Action step, int most = 100, [CallerArgumentExpression(nameof(isNeeded))] string? what = null)
    {
        for (var i = 0; isNeeded(); i++)
        {
            if (i == most) throw new TimeoutException($"After {most} times it is still so: {what?.Replace("() => ", "")}.");
            step();
        }
    }
}
