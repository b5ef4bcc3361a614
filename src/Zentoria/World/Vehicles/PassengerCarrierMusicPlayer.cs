using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;

namespace Zentoria.World.Vehicles;

/// <summary>A vehicle has its own music while the player rides it. It must not be that of its place.</summary>
[Requires(typeof(PassengerCarrier))]
public sealed class PassengerCarrierMusicPlayer : Component
{
    [Authored] AssetReferenceAudio _musicRef = null!;

    PassengerCarrier carrier = null!;

    protected override void OnStart()
    {
        carrier = Get<PassengerCarrier>()!;
        carrier.Passengers.CountValue.EndOfFrame().Subscribe(_ => Refresh()).AddTo(this);
        // The place has just begun its own music, but the player may have come back on board.
        SceneLoader.Instance?.OnSceneLoaded.Where(x => x == Object.Scene!.Path).EndOfFrame().Subscribe(_ => Refresh()).AddTo(this);
    }

    void Refresh()
    {
        if (carrier.ContainsPlayer()) GameMusicPlayer.Instance?.PlayMusic(_musicRef, forceAddToStack: false);
        else GameMusicPlayer.Instance?.Stop(_musicRef);
    }
}
