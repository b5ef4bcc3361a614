using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.SceneLoading;

/// <summary>Plays the music of its scene: its own, or else the one that the list of scenes has for the place.</summary>
public sealed class SceneMusicPlayer : Component
{
    [Authored] AssetReferenceAudio? _musicAudioAddress = null;
    [Authored] GameSceneList? _places = null;
    [Authored] bool _waitForSceneToLoadToPlay = true;
    [Authored] bool _clearStackOnPlay = true;

    AssetReferenceAudio? music;

    protected override void OnStart()
    {
        music = _musicAudioAddress ?? _places?.FindByPath(Object.Scene!.Path)?.Music;
        if (_waitForSceneToLoadToPlay) SceneLoader.Instance?.OnSceneLoaded.Take(1).Subscribe(_ => Play()).AddTo(this);
        else Play();
    }

    protected override void OnDestroyed() => GameMusicPlayer.Instance?.Stop(music);

    void Play()
    {
        if (_clearStackOnPlay) GameMusicPlayer.Instance?.ClearStack();
        GameMusicPlayer.Instance?.PlayMusic(music, forceAddToStack: false);
    }
}
