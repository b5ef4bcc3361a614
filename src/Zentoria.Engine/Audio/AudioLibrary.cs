using Zentoria.Engine.Content;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Audio;

/// <summary>When loads finish: a game on screen goes on meanwhile, a test wants them done.</summary>
public enum AudioLoading { InBackground, AtOnce }

/// <summary>Finds and loads the clips below <c>content/audio</c>. Each fault is logged once, and the clip then stays silent.</summary>
public sealed class AudioLibrary(string folder, AudioLoading loading = AudioLoading.InBackground)
{
    const string voices = "voices";
    const string prefix = "Audio/";

    static readonly AppLocal<AudioLibrary> current = new(() => new AudioLibrary(Path.Combine(ContentFolder.Find(), "audio")));

    readonly Dictionary<string, AudioClip?> clips = [];
    readonly DecodedClips decoded = new();
    readonly HashSet<string> reported = [];
    Dictionary<string, VoicePack>? packs;

    public static AudioLibrary Current
    {
        get => current.Value;
        set => current.Value = value;
    }

    /// <summary>Null when there is no such clip. An address may begin with <c>Audio/</c>.</summary>
    public AudioClip? Find(string address)
    {
        if (address.StartsWith(prefix, StringComparison.Ordinal)) address = address[prefix.Length..];
        lock (clips)
        {
            if (clips.TryGetValue(address, out var known)) return known;
            try
            {
                return clips[address] = Open(address);
            }
            catch (Exception e)
            {
                Report(address, e.Message);
                return clips[address] = null;
            }
        }
    }

    /// <summary>Makes a clip ready to play without delay.</summary>
    public AudioLoad Load(string address)
    {
        var load = new AudioLoad();
        if (loading == AudioLoading.AtOnce || IsReady(address))
        {
            load.Finish(Prepare(address));
            return load;
        }
        var app = App.Current;
        Task.Run(() =>
        {
            var clip = Prepare(address);
            app.Post(() => load.Finish(clip));
        });
        return load;
    }

    /// <summary>The whole clip, or null when it is damaged.</summary>
    internal short[]? Decode(AudioClip clip)
    {
        if (decoded.Find(clip) is { } known) return known;
        try
        {
            var samples = new short[clip.Samples * clip.Channels];
            new OpusReader(clip.Read()).Read(samples);
            decoded.Add(clip, samples);
            return samples;
        }
        catch (Exception e)
        {
            Report(clip.Address, e.Message);
            return null;
        }
    }

    /// <summary>The clip as far as it was decoded before.</summary>
    internal short[]? FindDecoded(AudioClip clip) => decoded.Find(clip);

    internal void Report(string address, string reason)
    {
        lock (reported)
            if (!reported.Add(address)) return;
        Log.Error($"The sound '{address}' stays silent: {reason}.");
    }

    bool IsReady(string address)
    {
        lock (clips)
            return clips.TryGetValue(address, out var clip) && (clip is not { IsShort: true } || decoded.Find(clip) is not null);
    }

    AudioClip? Prepare(string address)
    {
        var clip = Find(address);
        return clip is { IsShort: true } && Decode(clip) is null ? null : clip;
    }

    AudioClip Open(string address)
    {
        var file = Path.Combine(folder, address + ".opus");
        if (File.Exists(file))
        {
            var (channels, samples) = OggOpusFile.Measure(file);
            return new AudioClip(address, channels, samples, () => OggOpusFile.Read(file));
        }
        packs ??= OpenPacks();
        if (!packs.TryGetValue(address, out var pack)) throw new FileNotFoundException($"neither {file} nor a voice pack has it");
        return new AudioClip(address, 1, pack.Samples(address), () => pack.Read(address));
    }

    Dictionary<string, VoicePack> OpenPacks()
    {
        var found = new Dictionary<string, VoicePack>();
        var place = Path.Combine(folder, voices);
        if (!Directory.Exists(place)) return found;
        foreach (var file in Directory.EnumerateFiles(place, "*.voices").Order(StringComparer.Ordinal))
        {
            try
            {
                var pack = FilesRead.Get(file, static x => new VoicePack(x));
                foreach (var key in pack.Keys) found[key] = pack;
            }
            catch (Exception e) when (e is IOException or InvalidDataException)
            {
                Log.Error($"The voice pack {file} cannot be read: {e.Message}.");
            }
        }
        return found;
    }
}
