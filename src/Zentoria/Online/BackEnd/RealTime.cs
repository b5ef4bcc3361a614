namespace Zentoria.Online.BackEnd;

/// <summary>Servers do not stop while the game is paused.</summary>
static class RealTime
{
    public static Observable<Unit> Wait(double seconds) => Observable.Defer(() =>
    {
        var time = App.Current.Time;
        var end = time.UnscaledTime + seconds;
        return Observable.EveryUpdate().Where(_ => time.UnscaledTime >= end).Take(1);
    });
}
