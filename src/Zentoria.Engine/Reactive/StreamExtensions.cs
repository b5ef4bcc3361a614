using R3;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Reactive;

/// <summary>What our streams mean by "quiet", "at the end of the frame" and "then".</summary>
public static class StreamExtensions
{
    /// <summary>Ends the subscription with the component's object.</summary>
    public static T AddTo<T>(this T subscription, Component owner) where T : IDisposable
    {
        owner.Own(subscription);
        return subscription;
    }

    /// <summary>Ends the subscription when the component is next disabled.</summary>
    public static T AddToEnabled<T>(this T subscription, Component owner) where T : IDisposable
    {
        owner.OwnWhileEnabled(subscription);
        return subscription;
    }

    /// <summary>The last value of each frame in which one came, after everything else of that frame.</summary>
    public static Observable<T> EndOfFrame<T>(this Observable<T> source) =>
        new PerFrame<T, T>(source, static values => values[^1]);

    /// <summary>All values of a frame together, after everything else of that frame.</summary>
    public static Observable<T[]> BatchPerFrame<T>(this Observable<T> source) =>
        new PerFrame<T, T[]>(source, static values => values.ToArray());

    /// <summary>A value passes once so many whole frames brought no newer one.</summary>
    public static Observable<T> Quiet<T>(this Observable<T> source, int frames) => new QuietFrames<T>(source, frames);

    /// <summary>A value passes once so many seconds of game time brought no newer one.</summary>
    public static Observable<T> QuietSeconds<T>(this Observable<T> source, double seconds) =>
        source.Debounce(TimeSpan.FromSeconds(seconds));

    /// <summary>Each value so many seconds of game time later; with none, the same stream.</summary>
    public static Observable<T> DelayInSec<T>(this Observable<T> source, double seconds) =>
        seconds <= 0 ? source : source.Delay(TimeSpan.FromSeconds(seconds));

    /// <summary>
    /// Starts the next stream when this one completes after a value. Completing without a value completes the chain,
    /// a failure, also one while the next stream is made, fails it.
    /// </summary>
    public static Observable<TNext> Then<T, TNext>(this Observable<T> source, Func<T, Observable<TNext>> next) =>
        new Chained<T, TNext>(source, next);
}
