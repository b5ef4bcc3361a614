using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Sound;

/// <summary>
/// For jingles and other sounds that are heard to their end, whatever becomes of the message or page they came with. The music
/// steps back for a jingle, which seldom has its key. Two jingles at a time would be noise: the second is only a tick.
/// </summary>
public sealed class LastingSoundPlayer : InterfaceSoundPlayer<LastingSoundPlayer>
{
    const string jingles = "jingles/";

    [Authored] GameSound _tick = null!;
    /// <summary>Counts as a voice.</summary>
    [Authored] AudioSource _jingleSource = null!;

    protected override bool EndsTheOneBefore => false;

    public override void PlaySound(GameSound sound)
    {
        if (!IsJingle(sound.Value?.Address)) base.PlaySound(sound);
        else if (IsJinglePlaying()) base.PlaySound(_tick);
        else _jingleSource.PlayGameSound(sound);
    }

    static bool IsJinglePlaying()
    {
        foreach (var voice in AudioOutput.Current.Playing)
            if (IsJingle(voice.Clip.Address)) return true;
        return false;
    }

    static bool IsJingle(string? address) => address?.StartsWith(jingles, StringComparison.Ordinal) == true;
}
