using Zentoria.Engine.Audio;
using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Toolkit.Audio;

/// <summary>A clip named by its address; equal when the address is.</summary>
public sealed record AssetReferenceAudio(string Address)
{
    public bool IsSet => Address != "";

    public static AssetReferenceAudio Parse(string address) => new(address);
}

public static class LoadableAssetExtensions
{
    /// <summary>Whether both name the same clip; two that name none are not equal.</summary>
    public static bool AreEqualsRef(this AssetReferenceAudio? asset, AssetReferenceAudio? other) => asset is { IsSet: true } && asset == other;
}

/// <summary>A sound effect, loaded when it is first played.</summary>
public sealed class GameSound : StaticDataHolder<AssetReferenceAudio?>, IPlayableAudio
{
    static readonly AppLocal<HashSet<GameSound>> activeLoadedSounds = new(static () => []);

    [Authored] float _volume = 1;
    /// <summary>How much higher or lower a play may be, so that what is heard again and again is never twice the same: 0.04 is up to 4 %.</summary>
    [Authored] float _pitchVariation = 0;
    [Authored] bool _doNotRelease = false;

    AudioLoad? load;

    public float Volume => _volume;
    public AudioClip? LoadedClip => load?.Clip;
    public bool IsLoaded => LoadedClip is not null;

    public static void ReleaseAllLoadedSounds()
    {
        foreach (var sound in activeLoadedSounds.Value.ToArray()) sound.Release();
    }

    public bool HasAudio() => Value is { IsSet: true };

    public void PlayAudio(AudioSource audioSource) => PlayAudio(audioSource, true);

    public void PlayAudio(AudioSource? audioSource, bool stopCurrent)
    {
        if (audioSource == null || !HasAudio()) return;
        LoadAsync(clip =>
        {
            if (audioSource != null) audioSource.PlayIfPossible(clip, _volume, stopCurrent, DrawPitch());
        });
    }

    float DrawPitch() =>
        _pitchVariation == 0 ? 1 : App.Current.Services.Get<RandomSources>().Range(1 - _pitchVariation, 1 + _pitchVariation);

    public AudioLoad? LoadAsync(Action<AudioClip?>? onCompleted = null)
    {
        if (load is null && HasAudio())
        {
            load = AudioLibrary.Current.Load(Value!.Address);
            load.WhenDone(x =>
            {
                if (x.Clip is not null) activeLoadedSounds.Value.Add(this);
                else Log.Error($"Failed to load AudioClip for GameSound {Name}: {Value.Address}");
            });
        }
        if (load is null) onCompleted?.Invoke(null);
        else load.WhenDone(x => onCompleted?.Invoke(x.Clip));
        return load;
    }

    public void Release()
    {
        if (_doNotRelease) return;
        activeLoadedSounds.Value.Remove(this);
        load?.Release();
        load = null;
    }
}
