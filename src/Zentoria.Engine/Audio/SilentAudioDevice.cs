/*
 * Keeps time for voices without any sound: Advance moves each one by the seconds it is given and
 * then drops those that have ended. A voice ends by running out or by Dispose, and leaves the list
 * at the next Advance that is not paused.
 */
namespace Zentoria.Engine.Audio;

/// <summary>Plays nothing, in exactly the time that the frames say: for tests.</summary>
public sealed class SilentAudioDevice : IAudioDevice
{
    readonly List<Voice> voices = [];

    public bool Paused { private get; set; }

    public IDeviceVoice Play(AudioClip clip, int from, VoiceSettings settings)
    {
        var voice = new Voice(clip, from) { Settings = settings };
        voices.Add(voice);
        return voice;
    }

    public void Advance(double seconds)
    {
        if (Paused) return;
        foreach (var voice in voices) voice.Advance(seconds);
        voices.RemoveAll(static x => x.HasEnded);
    }

    public void Dispose() => voices.Clear();

    sealed class Voice(AudioClip clip, int from) : IDeviceVoice
    {
        double position = from;

        public VoiceSettings Settings { private get; set; }

        public int Position => (int)position;

        public bool HasEnded { get; private set; }

        public void Advance(double seconds)
        {
            position += seconds * OpusTrack.Rate * Settings.Pitch;
            if (position < clip.Samples) return;
            // The overshoot is kept, so loops do not drift: in a clip of 1000 samples, 1030 goes
            // on at 30.
            if (Settings.Loop) position %= clip.Samples;
            else HasEnded = true;
        }

        public void Dispose() => HasEnded = true;
    }
}
