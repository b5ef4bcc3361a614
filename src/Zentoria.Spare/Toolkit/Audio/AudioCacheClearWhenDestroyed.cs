namespace Zentoria.Toolkit.Audio;

/// <summary>Gives back the clips of its scene.</summary>
public sealed class AudioCacheClearWhenDestroyed : Component
{
    protected override void OnDestroyed()
    {
        LoadableAudioService.DisposeAll();
        GameSound.ReleaseAllLoadedSounds();
    }
}
