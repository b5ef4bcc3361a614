using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Toolkit.Audio;

public interface IAudioPlayer
{
    bool IsPlayingAudio { get; }
}

public interface IAudioFromResource
{
    bool IsAudioBeingPlayed();
}

public static class AudioFromResourceExtensions
{
    public static bool IsHeard(this IPlayableAudio? audio) => audio is IAudioFromResource voice && voice.IsAudioBeingPlayed();
}

/// <summary>The spoken version of one text or word.</summary>
public class LoadableAudioService(string audioFileAddress) : IDisposable
{
    static readonly AppLocal<HashSet<LoadableAudioService>> globalCache = new(static () => []);

    // Words outlive the places where they are heard.
    readonly WeakReference<AudioSource?> lastSource = new(null);
    AudioLoad? load;

    public string AudioFileAddress { get; } = audioFileAddress;

    public static void DisposeAll()
    {
        foreach (var service in globalCache.Value.ToArray()) service.Dispose();
    }

    public void PlayAudio(AudioSource audioSource)
    {
        lastSource.SetTarget(audioSource);
        load ??= AudioLibrary.Current.Load(AudioFileAddress);
        load.WhenDone(x =>
        {
            if (x.Clip is not { } clip)
            {
                load = null;
                return;
            }
            globalCache.Value.Add(this);
            if (audioSource == null) return;
            audioSource.Clip = clip;
            audioSource.PlayIfPossible(clip, 1, stopCurrent: true);
        });
    }

    public bool IsPlaying() => lastSource.TryGetTarget(out var source) && source != null && source.IsPlaying && load?.Clip is { } clip && source.Clip == clip;

    public virtual void Dispose()
    {
        globalCache.Value.Remove(this);
        load?.Release();
        load = null;
        GC.SuppressFinalize(this);
    }
}

/// <summary>Clips kept by address, for sounds that come again and again.</summary>
public sealed class SoundCacheHandler
{
    readonly Dictionary<string, AudioLoad> cachedSound = [];

    public AudioClip? GetAudioClip(string address) => cachedSound.GetValueOrDefault(address)?.Clip;

    public void PlaySound(string address, AudioSource audioSource)
    {
        if (!cachedSound.TryGetValue(address, out var load)) load = AudioLibrary.Current.Load(address);
        load.WhenDone(x =>
        {
            if (x.Clip is not { } clip) return;
            cachedSound[address] = x;
            if (audioSource != null) audioSource.PlayIfPossible(clip, 1, stopCurrent: true);
        });
    }

    public bool ClearCache()
    {
        if (cachedSound.Count == 0) return false;
        foreach (var load in cachedSound.Values) load.Release();
        cachedSound.Clear();
        return true;
    }
}

public class BasicAudioPlayer : Component, IAudioPlayer
{
    [Authored] AudioSource? _audioSource = null;

    public AudioSource AudioSource => _audioSource ??= Get<AudioSource>()!;
    public virtual bool IsPlayingAudio => AudioSource.IsPlaying;
}
