/*
 * Passes a value on only after the source has been silent for the given number of frames. The
 * waiter registers once per wait, and newer values merely replace the last one and restart the
 * count.
 */
using R3;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Reactive;

/// <summary>Compares frame numbers, so a value never passes in the very frame of a newer one.</summary>
sealed class QuietFrames<T>(Observable<T> source, int frames) : Observable<T>
{
    protected override IDisposable SubscribeCore(Observer<T> observer) => source.Subscribe(new Waiter(observer, frames));

    sealed class Waiter(Observer<T> observer, int frames) : Observer<T>, IFrameRunnerWorkItem
    {
        readonly FrameProvider everyFrame = App.Current.EveryFrame;
        bool waits;
        long since;
        T last = default!;

        protected override void OnNextCore(T value)
        {
            last = value;
            since = everyFrame.GetFrameCount();
            if (waits) return;
            waits = true;
            everyFrame.Register(this);
        }

        public bool MoveNext(long frame)
        {
            if (IsDisposed) return false;
            // With frames at 3, a value from frame 10 passes in frame 13; another in frame 12
            // takes its place and moves that to 15.
            if (frame < since + frames) return true;
            // Reset before sending, so a value that arrives during OnNext registers a new wait.
            waits = false;
            observer.OnNext(last);
            return false;
        }

        protected override void OnErrorResumeCore(Exception error) => observer.OnErrorResume(error);

        protected override void OnCompletedCore(Result result)
        {
            // The end of the source cuts the wait short instead of losing the value.
            if (waits) observer.OnNext(last);
            observer.OnCompleted(result);
        }
    }
}
