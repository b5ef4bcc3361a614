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
