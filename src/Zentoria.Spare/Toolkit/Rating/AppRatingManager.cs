namespace Zentoria.Toolkit.Rating;

public sealed class AppRatingManager : AppWide<AppRatingManager>
{
    public IAppRatingPlatform Platform { get; set; } = new ItchioAppRatingPlatform();

    public Observable<bool> Init() => Platform.Init();

    public Observable<bool> RateCurrentApp()
    {
        if (!Platform.HasRatingSystem) return Observable.Return(true);
        return Platform.IsInit ? Platform.RateApp() : Init().Then(_ => Platform.RateApp());
    }
}
