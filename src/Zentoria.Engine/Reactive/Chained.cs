/*
 * Runs one stream after another: when the source ends well, its last value chooses the stream that
 * follows. A source giving 1, 2 and then its end leads to next(2) alone, and the values before are
 * not passed on.
 */
using R3;

namespace Zentoria.Engine.Reactive;

sealed class Chained<T, TNext>(Observable<T> source, Func<T, Observable<TNext>> next) : Observable<TNext>
{
    protected override IDisposable SubscribeCore(Observer<TNext> observer)
    {
        // Made before the source is subscribed to, since a source may end during Subscribe and
        // fill it at once.
        var second = new SerialDisposable();
        var first = source.Subscribe(new First(observer, next, second));
        return Disposable.Combine(first, second);
    }

    sealed class First(Observer<TNext> observer, Func<T, Observable<TNext>> next, SerialDisposable second) : Observer<T>
    {
        bool hasValue;
        T last = default!;

        protected override void OnNextCore(T value)
        {
            hasValue = true;
            last = value;
        }

        protected override void OnErrorResumeCore(Exception error) => observer.OnErrorResume(error);

        protected override void OnCompletedCore(Result result)
        {
            // A source that fails or ends without a value has nothing to hand to next, so its own
            // result ends the chain.
            if (result.IsFailure || !hasValue)
            {
                observer.OnCompleted(result);
                return;
            }
            try
            {
                second.Disposable = next(last).Subscribe(observer.OnNext, observer.OnErrorResume, observer.OnCompleted);
            }
            catch (Exception e)
            {
                observer.OnCompleted(Result.Failure(e));
            }
        }
    }
}
