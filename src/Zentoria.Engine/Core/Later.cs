using R3;

namespace Zentoria.Engine.Core;

/// <summary>One thing done later, in game time or frames. End it early, or bind it to a component with <c>AddTo</c>.</summary>
public static class Later
{
    /// <summary>With no time to wait it happens at once.</summary>
    public static IDisposable Seconds(double seconds, Action action)
    {
        if (seconds > 0) return Observable.Timer(TimeSpan.FromSeconds(seconds)).Subscribe(action, static (_, a) => a());
        action();
        return Disposable.Empty;
    }

    public static IDisposable Frames(int frames, Action action)
    {
        if (frames > 0) return Observable.TimerFrame(frames).Subscribe(action, static (_, a) => a());
        action();
        return Disposable.Empty;
    }

    public static IDisposable EndOfFrame(Action action) =>
        Observable.YieldFrame(App.Current.EndOfFrame).Subscribe(action, static (_, a) => a());

    public static IDisposable Repeat(double first, double period, Action action) =>
        Observable.Timer(TimeSpan.FromSeconds(first), TimeSpan.FromSeconds(period)).Subscribe(action, static (_, a) => a());
}
