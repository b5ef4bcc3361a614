/*
 * Drives the level of one audio group from the shared mute flag and a volume option that each
 * subclass supplies. Changes of either end in Mute, which picks silence or the converted volume
 * and passes it to SetVolumeMix.
 */
using Zentoria.Engine.Audio;

namespace Zentoria.Interface.Sound;

/// <summary>Gives a group of sounds the volume that the player chose. Muted, it stays silent whatever the slider does.</summary>
public abstract class AudioGroupMixerVolumeHandler : Component
{
    [Authored] AudioGroup _group = AudioGroup.Effects;

    protected abstract ReadOnlyValue<float> VolumeOptionProperty { get; }

    /// <summary>The level in decibels of a volume from 0 to 1.</summary>
    public static float ToDB(float attenuation) => Math.Clamp(20 * MathF.Log10(attenuation), AudioOutput.Silence, 0);

    /// <summary>
    /// Reads the option anew, so unmuting picks up a slider moved meanwhile. A volume of 0.5 gives
    /// about -6 dB; 0 gives minus infinity, which ToDB clamps to silence.
    /// </summary>
    public void Mute(bool mute) => SetVolumeMix(mute ? AudioOutput.Silence : ToDB(VolumeOptionProperty.Value));

    /// <summary>
    /// Ignores the mute flag; a level set directly lasts until the next call, such as after an
    /// option changes.
    /// </summary>
    public void SetVolumeMix(float valueDB)
    {
        Log.Info($"[{Object.Name} SetVolumeMix {valueDB}]");
        AudioOutput.Current.SetLevel(_group, valueDB);
    }

    protected override void OnCreated()
    {
        var mute = AudioOptions.Instance.Mute.Property;
        mute.Subscribe(Mute).AddTo(this);
        VolumeOptionProperty.Changes.Subscribe(_ => Mute(mute.Value)).AddTo(this);
    }
}

public sealed class GameMusicVolumeHandler : AudioGroupMixerVolumeHandler
{
    protected override ReadOnlyValue<float> VolumeOptionProperty => AudioOptions.Instance.MusicVolume.Property;
}

public sealed class GameSoundsVolumeHandler : AudioGroupMixerVolumeHandler
{
    protected override ReadOnlyValue<float> VolumeOptionProperty => AudioOptions.Instance.SoundVolume.Property;
}

public sealed class GameVoiceVolumeHandler : AudioGroupMixerVolumeHandler
{
    protected override ReadOnlyValue<float> VolumeOptionProperty => AudioOptions.Instance.VoiceVolume.Property;
}
