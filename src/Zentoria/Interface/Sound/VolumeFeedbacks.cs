using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Sound;

/// <summary>Lets the player hear a new volume once the slider rests.</summary>
public abstract class VolumeFeedback : Component
{
    const double throttleSeconds = 0.5;

    protected abstract ReadOnlyValue<float> Volume { get; }

    protected abstract void OnVolumeFinishedToAdjust(float volume);

    protected override void OnEnabled() => Volume.Changes.QuietSeconds(throttleSeconds).Subscribe(OnVolumeFinishedToAdjust).AddToEnabled(this);
}

[Requires(typeof(GameSoundPlayer))]
public sealed class AudioSoundVolumeFeedback : VolumeFeedback
{
    protected override ReadOnlyValue<float> Volume => AudioOptions.Instance.SoundVolume.Property;

    protected override void OnVolumeFinishedToAdjust(float volume) => Get<GameSoundPlayer>()!.Trigger(null);
}

[Requires(typeof(AudioSource))]
public sealed class AudioVoiceVolumeFeedback : VolumeFeedback
{
    [Authored] AudioClip? _clip = null;

    protected override ReadOnlyValue<float> Volume => AudioOptions.Instance.VoiceVolume.Property;

    protected override void OnVolumeFinishedToAdjust(float volume) => Get<AudioSource>()!.PlayOnce(_clip);
}
