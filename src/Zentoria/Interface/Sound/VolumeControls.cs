using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Sound;

public sealed class AudioMusicSlider : OptionSlider
{
    protected override FloatOption Option => AudioOptions.Instance.MusicVolume;
}

public sealed class AudioSoundSlider : OptionSlider
{
    protected override FloatOption Option => AudioOptions.Instance.SoundVolume;
}

public sealed class AudioVoiceSlider : OptionSlider
{
    protected override FloatOption Option => AudioOptions.Instance.VoiceVolume;
}

/// <summary>Silences everything while it is on.</summary>
public sealed class AudioMuteToggle : OptionToggle
{
    protected override BoolOption Option => AudioOptions.Instance.Mute;
}
