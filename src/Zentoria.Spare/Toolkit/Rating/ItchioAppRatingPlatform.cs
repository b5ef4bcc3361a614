namespace Zentoria.Toolkit.Rating;

/// <summary>A store that has only a page for ratings.</summary>
public sealed class ItchioAppRatingPlatform : IAppRatingPlatform
{
    public bool IsInit => true;

    public bool HasRatingSystem => true;

    public Observable<bool> Init() => Observable.Return(true);

    public Observable<bool> RateApp() => Observable.Return(false);
}
