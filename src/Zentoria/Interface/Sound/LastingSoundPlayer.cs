using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Sound;

/// <summary>
/// For jingles and other sounds that are heard to their end, whatever becomes of the message or page they came with. Two
/// jingles at a time would be noise: the second is only a tick.
/// </summary>
public sealed class LastingSoundPlayer : InterfaceSoundPlayer<LastingSoundPlayer>
{
    const string jingles = "jingles/";

    [Authored] GameSound _tick = null!;

    protected override bool EndsTheOneBefore => false;

    public override void PlaySound(GameSound sound) => base.PlaySound(IsJingle(sound.Value?.Address) && IsJinglePlaying() ? _tick : sound);

    static bool IsJinglePlaying()
    {
        foreach (var voice in AudioOutput.Current.Playing)
            if (IsJingle(voice.Clip.Address)) return true;
        return false;
    }

    static bool IsJingle(string? address) => address?.StartsWith(jingles, StringComparison.Ordinal) == true;
}
