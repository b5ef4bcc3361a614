namespace Zentoria.Toolkit.Rating;

/// <summary>A store that may let the player rate the game without leaving it. Each stream answers once.</summary>
public interface IAppRatingPlatform
{
    bool IsInit { get; }

    Observable<bool> Init();

    /// <summary>False when nothing could be shown.</summary>
    Observable<bool> RateApp();

    bool HasRatingSystem { get; }
}

/// <summary>A store that has only a page for ratings.</summary>
public sealed class ItchioAppRatingPlatform : IAppRatingPlatform
{
    public bool IsInit => true;

    public bool HasRatingSystem => true;

    public Observable<bool> Init() => Observable.Return(true);

    public Observable<bool> RateApp() => Observable.Return(false);
}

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
