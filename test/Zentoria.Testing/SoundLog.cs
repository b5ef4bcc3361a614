using Zentoria.Engine.Audio;

namespace Zentoria.Testing;

/// <summary>Remembers every sound that the game starts: when, how loud, and for how long it was heard.</summary>
public sealed class SoundLog : IAudioDevice
{
    readonly SilentAudioDevice device = new();
    readonly List<Entry> entries = [];
    double now;

    public IReadOnlyList<Entry> Entries => entries;

    public bool Paused { set => device.Paused = value; }

    public IDeviceVoice Play(AudioClip clip, int from, VoiceSettings settings)
    {
        var entry = new Entry(this, clip, device.Play(clip, from, settings), now, settings);
        entries.Add(entry);
        return entry;
    }

    public void Advance(double seconds)
    {
        now += seconds;
        device.Advance(seconds);
    }

    public void Dispose() => device.Dispose();

    public sealed class Entry : IDeviceVoice
    {
        readonly SoundLog log;
        readonly IDeviceVoice voice;
        double? stoppedAfter;

        internal Entry(SoundLog log, AudioClip clip, IDeviceVoice voice, double start, VoiceSettings settings) =>
            (this.log, Clip, this.voice, Start, Gain, Pitch) = (log, clip, voice, start, settings.Gain, settings.Pitch);

        public AudioClip Clip { get; }
        public double Start { get; }
        public float Gain { get; }
        public float Pitch { get; }

        /// <summary>In seconds; the whole clip, unless something ended it.</summary>
        public double Heard => stoppedAfter ?? (voice.HasEnded ? Clip.Seconds / Pitch : log.now - Start);

        public bool WasCut => stoppedAfter < Clip.Seconds / Pitch - 0.05;

        public VoiceSettings Settings { set => voice.Settings = value; }
        public int Position => voice.Position;
        public bool HasEnded => voice.HasEnded;

        public void Dispose()
        {
            if (!voice.HasEnded) stoppedAfter ??= log.now - Start;
            voice.Dispose();
        }

        public override string ToString() => $"{Start,8:0.00} {Clip.Address} ×{Gain:0.000} {Heard:0.00}/{Clip.Seconds:0.00}{(WasCut ? " cut" : "")}";
    }
}
