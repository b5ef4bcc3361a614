using Zentoria.Interface.Sound;

namespace Zentoria.Interface.SceneLoading;

/// <summary>Lets trains and planes be heard when they leave with the player and when they have arrived.</summary>
public sealed class RideSounds : Component
{
    [Authored] GameSceneList _places = null!;

    protected override void OnStart() => SceneLoader.Instance!.OnSceneLoadingStarted.Subscribe(to =>
    {
        // Whoever comes from the title or goes there does not travel.
        if (App.Current.Scenes.Active is { } here && _places.FindByPath(here.Path) is { } from && _places.FindByPath(to) is { } next
            && (from.Ride ?? next.Ride) is { } sound) LastingSoundPlayer.Instance?.PlaySound(sound);
    }).AddTo(this);
}
