using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Audio;

/// <summary>
/// Plays sounds for its object: one clip of its own, and others once over it. Volume, pitch and mute hold for all of them.
/// Falls silent when disabled.
/// </summary>
public sealed class AudioSource : Component
{
    [Authored] AudioClip? _clip;
    [Authored] AudioGroup _group;
    [Authored] float _volume = 1;
    [Authored] float _pitch = 1;
    [Authored] bool _mute;
    [Authored] bool _loop;
    [Authored] bool _playWhenEnabled;

    readonly List<AudioVoice> voices = [];
    AudioVoice? own;

    /// <summary>Another clip ends the one before.</summary>
    public AudioClip? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value) return;
            own?.Stop();
            _clip = value;
        }
    }

    public AudioGroup Group
    {
        get => _group;
        set => _group = value;
    }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            foreach (var voice in voices) voice.Volume = value;
        }
    }

    /// <summary>How many times faster, and so higher, than recorded.</summary>
    public float Pitch
    {
        get => _pitch;
        set
        {
            _pitch = value;
            foreach (var voice in voices) voice.Pitch = value;
        }
    }

    public bool Mute
    {
        get => _mute;
        set
        {
            _mute = value;
            foreach (var voice in voices) voice.IsMuted = value;
        }
    }

    /// <summary>Whether the source's own clip begins again at its end.</summary>
    public bool Loop
    {
        get => _loop;
        set
        {
            _loop = value;
            if (own is not null) own.Loop = value;
        }
    }

    public bool PlayWhenEnabled
    {
        get => _playWhenEnabled;
        set => _playWhenEnabled = value;
    }

    public bool IsPlaying
    {
        get
        {
            foreach (var voice in voices)
                if (voice.IsPlaying) return true;
            return false;
        }
    }

    /// <summary>Plays the source's own clip from its start.</summary>
    public void Play()
    {
        own?.Stop();
        own = Start(_clip, new PlayOptions { Loop = _loop });
    }

    /// <summary>Plays a clip over whatever sounds; the source's own clip stays. Volume and pitch are this one play's.</summary>
    public void PlayOnce(AudioClip? clip, float volume = 1, float pitch = 1) => Start(clip, new PlayOptions { Scale = volume, PitchScale = pitch });

    /// <summary>The sample at which the source's own clip is, or 0.</summary>
    public int Position => own is { IsPlaying: true } ? own.Position : 0;

    /// <summary>Goes over to a clip at the place where the present one is: for music in several versions.</summary>
    public void CrossFade(AudioClip clip, double seconds) => FadeTo(clip, Position % clip.Samples, seconds);

    /// <summary>Goes over to a clip, or to silence.</summary>
    public void FadeTo(AudioClip? clip, int from, double seconds)
    {
        own?.FadeOut(seconds);
        _clip = clip;
        own = Start(clip, new PlayOptions { Loop = _loop, From = from, FadeIn = seconds });
    }

    public void Stop()
    {
        foreach (var voice in voices) voice.Stop();
        voices.Clear();
        own = null;
    }

    protected override void OnEnabled()
    {
        if (_playWhenEnabled) Play();
    }

    protected override void OnDisabled() => Stop();

    AudioVoice? Start(AudioClip? clip, PlayOptions options)
    {
        voices.RemoveAll(static x => !x.IsPlaying);
        if (clip is null || !IsActiveAndEnabled) return null;
        var voice = AudioOutput.Current.Play(clip, options with { Group = _group, Volume = _volume, Pitch = _pitch, IsMuted = _mute });
        voices.Add(voice);
        return voice;
    }
}
