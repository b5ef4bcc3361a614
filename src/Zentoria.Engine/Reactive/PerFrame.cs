/*
 * Gathers a frame's values in a list and, when the end-of-frame provider calls MoveNext, sends one
 * combined result. The first value of a batch registers the collector, so frames without values
 * cost nothing.
 */
using R3;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Reactive;

/// <summary>Collects the values of a frame and delivers something made of them at its end.</summary>
sealed class PerFrame<T, TResult>(Observable<T> source, Func<List<T>, TResult> combine) : Observable<TResult>
{
    protected override IDisposable SubscribeCore(Observer<TResult> observer) =>
        source.Subscribe(new Collector(observer, combine));

    sealed class Collector(Observer<TResult> observer, Func<List<T>, TResult> combine) : Observer<T>, IFrameRunnerWorkItem
    {
        readonly FrameProvider endOfFrame = App.Current.EndOfFrame;
        readonly List<T> values = [];

        protected override void OnNextCore(T value)
        {
            values.Add(value);
            if (values.Count == 1) endOfFrame.Register(this);
        }

        public bool MoveNext(long frame)
        {
            if (IsDisposed || values.Count == 0) return false;
            var combined = combine(values);
            // Emptied before the result is sent, so a value that arrives meanwhile counts as the
            // first and registers again. The list is reused, so combine must not return it or a
            // lazy query over it.
            values.Clear();
            observer.OnNext(combined);
            return false;
        }

        protected override void OnErrorResumeCore(Exception error) => observer.OnErrorResume(error);

        protected override void OnCompletedCore(Result result)
        {
            // Values still waiting are delivered at once, also when the source failed.
            if (values.Count > 0) observer.OnNext(combine(values));
            observer.OnCompleted(result);
        }
    }
}
