using R3;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Reactive;

/// <summary>Waiting for what does not stop while the game is paused, such as servers.</summary>
public static class RealTime
{
    public static Observable<Unit> Wait(double seconds) => Observable.Defer(() =>
    {
        var time = App.Current.Time;
        var end = time.UnscaledTime + seconds;
        return Observable.EveryUpdate().Where(_ => time.UnscaledTime >= end).Take(1);
    });

    /// <summary>The first value, or a failure when it takes longer.</summary>
    public static Observable<T> Within<T>(this Observable<T> source, double seconds) => source.Merge(
        Wait(seconds).Then(_ => Observable.Throw<T>(new TimeoutException($"No answer came within {seconds} seconds.")))).Take(1);
}
