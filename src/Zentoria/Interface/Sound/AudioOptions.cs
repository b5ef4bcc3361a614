using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Sound;

/// <summary>How loud the player wants what, from 0 to 1.</summary>
public sealed class AudioOptions : AppWide<AudioOptions>
{
    public readonly BoolOption Mute = new("audioMute", false);
    public readonly FloatOption VoiceVolume = new("voiceVolume", 1);
    public readonly FloatOption SoundVolume = new("soundVolume", 0.65f);
    public readonly FloatOption MusicVolume = new("musicVolume", 0.22f);
}
