/*
 * Calls registered work items once per Run until they return false or throw. Register stamps each
 * item with the frame, and firstTurn decides whether an item may already run in the frame of its
 * registration.
 */
using R3;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Reactive;

enum FirstTurn { NextFrame, SameFrame }

/// <summary>Runs stream operators that count frames.</summary>
sealed class FrameRunner(GameTime time, FirstTurn firstTurn) : FrameProvider
{
    readonly List<(IFrameRunnerWorkItem Item, long Since)> items = [];
    readonly List<(IFrameRunnerWorkItem Item, long Since)> kept = [];

    public override long GetFrameCount() => time.FrameCount;

    public override void Register(IFrameRunnerWorkItem callback) => items.Add((callback, time.FrameCount));

    public void Run()
    {
        var frame = time.FrameCount;
        kept.Clear();
        // Count is read anew each round, because an item may register others while it runs. With
        // NextFrame, one registered in frame 5 is kept untouched and first runs in frame 6.
        for (var i = 0; i < items.Count; i++)
        {
            var (item, since) = items[i];
            var waits = firstTurn == FirstTurn.NextFrame && since == frame;
            if (waits || Continues(item, frame)) kept.Add((item, since));
        }
        items.Clear();
        items.AddRange(kept);
    }

    static bool Continues(IFrameRunnerWorkItem item, long frame)
    {
        try
        {
            return item.MoveNext(frame);
        }
        catch (Exception e)
        {
            // A throwing item is logged and dropped, so the rest still get their turn.
            Log.Exception(e);
            return false;
        }
    }
}
