using Zentoria.Toolkit.Audio;

namespace Zentoria.World.Characters;

/// <summary>How some people sound while their words are typed.</summary>
public sealed class Murmur
{
    [Authored] public GameSound Sound = null!;
    /// <summary>How high, beside the sound as it is.</summary>
    [Authored] public float Pitch = 1;
    [Authored] public string[] People = [];
}
