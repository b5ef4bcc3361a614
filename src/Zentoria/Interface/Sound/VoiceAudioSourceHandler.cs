using Zentoria.Engine.Audio;

namespace Zentoria.Interface.Sound;

/// <summary>Tells <see cref="AudioEvents"/> when the source beside it speaks.</summary>
[Requires(typeof(AudioSource))]
public sealed class VoiceAudioSourceHandler : Component
{
    AudioSource audioSource = null!;
    bool isPlaying;

    public AudioSource GetAudioSource() => audioSource;

    /// <summary>Counts the voice as stopped.</summary>
    public void StopVoice() => SetPlaying(false);

    protected override void OnCreated() => audioSource = Get<AudioSource>()!;

    protected override void OnFrame() => SetPlaying(audioSource.IsPlaying);

    protected override void OnDisabled() => StopVoice();

    void SetPlaying(bool plays)
    {
        if (plays == isPlaying) return;
        isPlaying = plays;
        if (plays) AudioEvents.Instance.SetVoiceStarted(this);
        else AudioEvents.Instance.SetVoiceStopped(this);
    }
}
