using Zentoria.Engine.Core;

namespace Zentoria.Engine.Reactive;

/// <summary>Timers on game time: they fire in a frame, in the order of their due times, never inside the call that starts them.</summary>
sealed class TimerQueue(GameTime time) : TimeProvider
{
    readonly PriorityQueue<(FrameTimer Timer, int Setting), (long Due, long Order)> queue = new();
    long order;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => (long)(time.Time * TimeSpan.TicksPerSecond);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new FrameTimer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    public void Run()
    {
        var now = GetTimestamp();
        var newest = order;
        while (queue.TryPeek(out var next, out var at) && at.Due <= now)
        {
            if (at.Order > newest) return;
            queue.Dequeue();
            next.Timer.Fire(next.Setting, at.Due);
        }
    }

    void Schedule(FrameTimer timer, int setting, long due) => queue.Enqueue((timer, setting), (due, ++order));

    sealed class FrameTimer(TimerQueue owner, TimerCallback callback, object? state) : ITimer
    {
        int setting;
        TimeSpan period;

        public bool Change(TimeSpan dueTime, TimeSpan newPeriod)
        {
            setting++;
            period = newPeriod;
            if (dueTime < TimeSpan.Zero) return true;
            owner.Schedule(this, setting, owner.GetTimestamp() + dueTime.Ticks);
            return true;
        }

        public void Fire(int firedSetting, long due)
        {
            if (firedSetting != setting) return;
            if (period > TimeSpan.Zero) owner.Schedule(this, setting, due + period.Ticks);
            Guard.Run(this, static x => x.Call());
        }

        void Call() => callback(state);

        /// <summary>What it was to call goes at once; it may wait here for long.</summary>
        public void Dispose()
        {
            setting++;
            (callback, state) = (static _ => { }, null);
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
