namespace Zentoria.Engine.Core;

/// <summary>Lets awaited work resume inside a frame.</summary>
sealed class FrameSynchronizationContext : SynchronizationContext
{
    readonly Queue<(SendOrPostCallback Callback, object? State)> waiting = new();

    public override void Post(SendOrPostCallback callback, object? state)
    {
        lock (waiting) waiting.Enqueue((callback, state));
    }

    public override void Send(SendOrPostCallback callback, object? state) => callback(state);

    public void Run()
    {
        int count;
        lock (waiting) count = waiting.Count;
        while (count-- > 0)
        {
            (SendOrPostCallback Callback, object? State) next;
            lock (waiting) next = waiting.Dequeue();
            Guard.Run(next, static x => x.Callback(x.State));
        }
    }
}
