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

        public List<(double At, float Gain)> Changes { get; } = [];
        public string Scene { get; } = Zentoria.Engine.Core.App.Current?.Scenes.Active?.Path ?? "";

        public VoiceSettings Settings
        {
            set
            {
                voice.Settings = value;
                if (Changes.Count == 0 && value.Gain != Gain || Changes.Count > 0 && Changes[^1].Gain != value.Gain) Changes.Add((log.now, value.Gain));
            }
        }
        public int Position => voice.Position;
        public bool HasEnded => voice.HasEnded;

        public void Dispose()
        {
            if (!voice.HasEnded) stoppedAfter ??= log.now - Start;
            voice.Dispose();
        }

        public override string ToString() => $"{Start,8:0.00} {Clip.Address} ×{Gain:0.000} p{Pitch:0.00} {Heard:0.00}/{Clip.Seconds:0.00}{(WasCut ? " cut" : "")} [{Scene}] {string.Join(" ", Changes.Where((c, i) => i == Changes.Count - 1 || i == 0 || Math.Sign(c.Gain - Changes[i - 1].Gain) != Math.Sign(Changes[i + 1].Gain - c.Gain)).Select(static c => $"{c.At:0.00}:{c.Gain:0.000}"))}";
    }
}
