namespace Zentoria.Engine.Audio;

/// <summary>Where sound goes: a sound card, or in tests a clock.</summary>
public interface IAudioDevice : IDisposable
{
    /// <summary>While true every voice holds where it is.</summary>
    bool Paused { set; }

    /// <summary>Begins to play at a sample of the clip.</summary>
    IDeviceVoice Play(AudioClip clip, int from, VoiceSettings settings);

    void Advance(double seconds);
}

/// <summary>What may change while a voice plays.</summary>
public readonly record struct VoiceSettings(float Gain, float Pitch, bool Loop);

/// <summary>One playing clip. Disposing ends it.</summary>
public interface IDeviceVoice : IDisposable
{
    VoiceSettings Settings { set; }

    /// <summary>The next sample to be heard.</summary>
    int Position { get; }

    bool HasEnded { get; }
}
