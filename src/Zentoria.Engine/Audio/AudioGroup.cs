namespace Zentoria.Engine.Audio;

/// <summary>What is heard together has one level, see <see cref="AudioOutput.SetLevel"/>.</summary>
public enum AudioGroup { Effects, Voices, Music, Ambience }
