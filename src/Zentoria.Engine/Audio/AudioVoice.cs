namespace Zentoria.Engine.Audio;

/// <summary>One clip while it sounds.</summary>
public sealed class AudioVoice
{
    readonly AudioOutput output;
    readonly IDeviceVoice voice;
    readonly float scale;
    readonly float pitchScale;
    VoiceSettings settings;
    double fade = 1;
    double fadeSpeed;
    bool stopped;

    internal AudioVoice(AudioOutput output, IAudioDevice device, AudioClip clip, in PlayOptions options)
    {
        this.output = output;
        scale = options.Scale;
        pitchScale = options.PitchScale;
        Clip = clip;
        Group = options.Group;
        Volume = options.Volume;
        Pitch = options.Pitch;
        IsMuted = options.IsMuted;
        Loop = options.Loop;
        if (options.FadeIn > 0) (fade, fadeSpeed) = (0, 1 / options.FadeIn);
        settings = Wanted;
        voice = device.Play(clip, options.From, settings);
    }

    public AudioClip Clip { get; }

    public AudioGroup Group { get; }

    public float Volume { get; set; }

    /// <summary>How many times faster, and so higher, than recorded.</summary>
    public float Pitch { get; set; }

    public bool IsMuted { get; set; }

    public bool Loop { get; set; }

    public bool IsPlaying => !stopped && !voice.HasEnded;

    /// <summary>The next sample to be heard, at 48 kHz.</summary>
    public int Position => voice.Position;

    /// <summary>What reaches the ear of the clip's own strength, from 0 to 1.</summary>
    public float Loudness => settings.Gain;

    VoiceSettings Wanted => new(IsMuted ? 0 : scale * Volume * (float)fade * output.Gain(Group), Pitch * pitchScale, Loop);

    public void Stop()
    {
        stopped = true;
        voice.Dispose();
    }

    public void FadeOut(double seconds)
    {
        if (seconds <= 0) Stop();
        else fadeSpeed = -1 / seconds;
    }

    internal void Advance(double seconds)
    {
        if (!IsPlaying) return;
        fade = Math.Clamp(fade + fadeSpeed * seconds, 0, 1);
        if (fade == 0 && fadeSpeed < 0)
        {
            Stop();
            return;
        }
        var wanted = Wanted;
        if (wanted != settings) voice.Settings = settings = wanted;
    }
}

/// <summary>How a clip starts. <c>Scale</c> and <c>PitchScale</c> belong to this one play, <c>Volume</c> and <c>Pitch</c> may change later.</summary>
public readonly record struct PlayOptions()
{
    public AudioGroup Group { get; init; }
    public float Scale { get; init; } = 1;
    public float Volume { get; init; } = 1;
    public float Pitch { get; init; } = 1;
    public float PitchScale { get; init; } = 1;
    public bool IsMuted { get; init; }
    public bool Loop { get; init; }

    /// <summary>The first sample to be heard.</summary>
    public int From { get; init; }

    /// <summary>In seconds.</summary>
    public double FadeIn { get; init; }
}
