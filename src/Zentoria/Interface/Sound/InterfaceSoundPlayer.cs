using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Sound;

/// <summary>The one voice of a kind of thing: a new sound ends the one before.</summary>
[Requires(typeof(AudioSource))]
public abstract class InterfaceSoundPlayer<T> : Singleton<T> where T : InterfaceSoundPlayer<T>
{
    AudioSource audioSource = null!;

    public void PlaySound(GameSound sound) => audioSource.PlayGameSound(sound);

    protected override bool Register()
    {
        if (!base.Register()) return false;
        audioSource = Get<AudioSource>()!;
        return true;
    }
}
