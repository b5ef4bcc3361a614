namespace Zentoria.Engine.Tests;

static class Allocations
{
    /// <summary>
    /// Bytes that steady work takes each time. The least of several runs counts: when another thread has the memory tidied up, the
    /// rest of this thread's buffer counts as used.
    /// </summary>
    public static long Of(Action work)
    {
        var least = long.MaxValue;
        for (var run = 0; run < 5 && least > 0; run++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
