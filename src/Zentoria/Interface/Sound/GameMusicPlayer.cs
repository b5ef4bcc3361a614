using Zentoria.Engine.Animation;
using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Sound;

/// <summary>
/// Plays one music at a time and remembers what played before: whoever starts a music stops it again, and the one underneath
/// goes on where it was. So does the music of a place that the player comes back to.
/// </summary>
[AssetPath("Singletons/GameMusicPlayer")]
[Requires(typeof(AudioSource))]
public sealed class GameMusicPlayer : SingletonFromAsset<GameMusicPlayer>
{
    [Authored] float _defaultVolume = 0.7f;
    [Authored] float _backgroundModeVolume = 0.1f;
    [Authored] float _changeVolumeProgressiveDurationSec = 0.25f;
    [Authored] float _changeVolumeProgressiveDurationLonguerSec = 0.5f;
    [Authored] float _changeMusicDurationSec = 0.6f;
    [Authored] float _changeVersionDurationSec = 0.3f;

    readonly List<AssetReferenceAudio> musicStack = [];
    readonly Dictionary<AudioClip, int> leftAt = [];
    AudioSource? audioSource;

    enum AddStackMethod { ForceAdd = 0, OnlyIfDifferent = 1, DontAdd = 2 }

    public AudioSource AudioSource => audioSource ??= Get<AudioSource>()!;

    /// <param name="forceAddToStack">Also when the same music plays already; it must then be stopped twice.</param>
    public void PlayMusic(AssetReferenceAudio? musicRef, bool forceAddToStack) =>
        PlayMusic(musicRef, forceAddToStack ? AddStackMethod.ForceAdd : AddStackMethod.OnlyIfDifferent);

    /// <summary>From now on there is only this music: none underneath comes back after it.</summary>
    public void ChangeTo(AssetReferenceAudio music)
    {
        PlayMusic(music, AddStackMethod.OnlyIfDifferent);
        if (IsMusicRunning(music)) musicStack.RemoveRange(0, musicStack.Count - 1);
    }

    /// <summary>Ends this music and goes on with the one underneath. Does nothing when another was started over it.</summary>
    public void Stop(AssetReferenceAudio? audioRef)
    {
        if (!IsMusicRunning(audioRef)) return;
        musicStack.RemoveAt(musicStack.Count - 1);
        if (musicStack.Count == 0) GoTo(null);
        PlayPreviousMusic();
    }

    /// <summary>Another version of the current music takes over in the same bar.</summary>
    public void GoOnAs(AssetReferenceAudio version)
    {
        if (musicStack.Count == 0 || IsMusicRunning(version) || AudioLibrary.Current.Find(version.Address) is not { } clip) return;
        musicStack[^1] = version;
        AudioSource.CrossFade(clip, _changeVersionDurationSec);
    }

    public void StopCurrentMusic() => Stop(GetCurrentMusic());

    public void ClearStack()
    {
        musicStack.Clear();
        GoTo(null);
    }

    public void PlayPreviousMusic() => PlayMusic(GetCurrentMusic(), AddStackMethod.DontAdd);

    /// <summary>The music that should play, also while it is muted.</summary>
    public AssetReferenceAudio? GetCurrentMusic() => musicStack.Count > 0 ? musicStack[^1] : null;

    public bool IsMusicRunning(AssetReferenceAudio? audioRef) => audioRef.AreEqualsRef(GetCurrentMusic());

    public void RestoreDefaultVolume() => Fade(_defaultVolume, _changeVolumeProgressiveDurationLonguerSec);

    public void StartBackgroundMode() => Fade(_backgroundModeVolume);

    public void Fade(float endValue) => Fade(endValue, _changeVolumeProgressiveDurationSec);

    public void Fade(float endValue, float duration)
    {
        TweenRunner.Current.KillAll(AudioSource);
        TweenRunner.Current.To(AudioSource, static x => x.Volume, static (x, volume) => x.Volume = volume, endValue, duration);
    }

    public void SetPitch(float pitch) => AudioSource.Pitch = pitch;

    public void RestorePitch() => SetPitch(1);

    /// <summary>Silences the music until <see cref="UnMute"/>, which goes on with it.</summary>
    public void MuteCurrentMusic() => GoTo(null);

    public void UnMute()
    {
        if (AudioSource.Clip is null) PlayPreviousMusic();
        AudioSource.Mute = false;
    }

    /// <summary>Lets the music go on unheard.</summary>
    public void ToggleMute(bool isMute) => AudioSource.Mute = isMute;

    protected override void OnCreated() => AudioSource.Volume = _defaultVolume;

    void PlayMusic(AssetReferenceAudio? musicRef, AddStackMethod method)
    {
        if (musicRef is not { IsSet: true } || AudioLibrary.Current.Find(musicRef.Address) is not { } clip) return;
        var isStartedOverAnother = method != AddStackMethod.DontAdd && musicStack.Count > 0 && !IsMusicRunning(musicRef);
        if (method == AddStackMethod.ForceAdd || method == AddStackMethod.OnlyIfDifferent && !IsMusicRunning(musicRef)) musicStack.Add(musicRef);
        if (isStartedOverAnother) leftAt.Remove(clip);
        GoTo(clip);
    }

    void GoTo(AudioClip? clip)
    {
        if (AudioSource.Clip == clip && (clip is null || AudioSource.IsPlaying)) return;
        if (AudioSource.Clip is { } last) leftAt[last] = AudioSource.Position;
        AudioSource.FadeTo(clip, clip is null ? 0 : leftAt.GetValueOrDefault(clip), _changeMusicDurationSec);
    }
}
