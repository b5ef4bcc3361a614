using Zentoria.Engine.Core;

namespace Zentoria.Engine.Audio;

/// <summary>Everything that sounds, in groups with a level each. Without a device of its own an application plays silently.</summary>
public sealed class AudioOutput : IDisposable
{
    /// <summary>The level in decibels at which nothing is left.</summary>
    public const float Silence = -80;

    readonly IAudioDevice device;
    readonly List<AudioVoice> voices = [];
    readonly float[] levels = new float[Enum.GetValues<AudioGroup>().Length];
    readonly float[] gains = [.. Enum.GetValues<AudioGroup>().Select(static _ => 1f)];
    bool paused;

    AudioOutput(IAudioDevice device) => this.device = device;

    public static AudioOutput Current => App.Current.Services.Find<AudioOutput>() ?? Start(new SilentAudioDevice());

    /// <summary>What sounds now, the oldest first.</summary>
    public IReadOnlyList<AudioVoice> Playing => voices.FindAll(static x => x.IsPlaying);

    /// <summary>While true all sound holds where it is.</summary>
    public bool Paused
    {
        get => paused;
        set => device.Paused = paused = value;
    }

    /// <summary>Lets the running application sound through this device.</summary>
    public static AudioOutput Start(IAudioDevice device)
    {
        var app = App.Current;
        var output = new AudioOutput(device);
        app.Services.Add(output);
        app.Steps.Add(FramePhase.Events, () => output.Advance(app.Time.UnscaledDeltaTime));
        return output;
    }

    public AudioVoice Play(AudioClip clip, in PlayOptions options)
    {
        var voice = new AudioVoice(this, device, clip, options);
        voices.Add(voice);
        return voice;
    }

    /// <summary>In decibels, 0 as recorded.</summary>
    public float GetLevel(AudioGroup group) => levels[(int)group];

    /// <summary>From <see cref="Silence"/> to 0 decibels.</summary>
    public void SetLevel(AudioGroup group, float decibels)
    {
        decibels = Math.Clamp(decibels, Silence, 0);
        levels[(int)group] = decibels;
        gains[(int)group] = decibels == Silence ? 0 : MathF.Pow(10, decibels / 20);
    }

    public void Dispose()
    {
        voices.Clear();
        device.Dispose();
    }

    internal float Gain(AudioGroup group) => gains[(int)group];

    void Advance(double seconds)
    {
        device.Advance(seconds);
        if (paused) return;
        foreach (var voice in voices) voice.Advance(seconds);
        voices.RemoveAll(static x => !x.IsPlaying);
    }
}
