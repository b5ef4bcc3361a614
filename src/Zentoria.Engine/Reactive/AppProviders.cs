/*
 * Routes R3's default time and frames to whichever application is current at the moment of each
 * call, so streams need no provider passed in. Install sets both providers and sends exceptions
 * nobody handled to the log.
 */
using R3;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Reactive;

/// <summary>Lead the stream library's default clock and frames to the current application.</summary>
static class AppProviders
{
    public static void Install()
    {
        ObservableSystem.DefaultTimeProvider = new CurrentTimeProvider();
        ObservableSystem.DefaultFrameProvider = new CurrentFrameProvider();
        ObservableSystem.RegisterUnhandledExceptionHandler(Log.Exception);
    }

    sealed class CurrentTimeProvider : TimeProvider
    {
        /// <summary>
        /// Picked when a timer is made; that timer stays on its clock even if the application
        /// changes later.
        /// </summary>
        static TimeProvider Target => App.CurrentOrNone?.Timers ?? System;

        /// <summary>
        /// Stamps are read as ticks of 100 ns, so the fallback in GetTimestamp gives ticks too.
        /// </summary>
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;
        public override long GetTimestamp() => App.CurrentOrNone?.Timers.GetTimestamp() ?? DateTime.UtcNow.Ticks;
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            Target.CreateTimer(callback, state, dueTime, period);
    }

    sealed class CurrentFrameProvider : FrameProvider
    {
        public override long GetFrameCount() => App.Current.FrameRunner.GetFrameCount();
        public override void Register(IFrameRunnerWorkItem callback) => App.Current.FrameRunner.Register(callback);
    }
}
