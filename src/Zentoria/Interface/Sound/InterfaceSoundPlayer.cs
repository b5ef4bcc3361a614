using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Sound;

/// <summary>The one voice of a kind of thing, which outlives what it sounds for. A new sound ends the one before.</summary>
[Requires(typeof(AudioSource))]
public abstract class InterfaceSoundPlayer<T> : Singleton<T> where T : InterfaceSoundPlayer<T>
{
    AudioSource audioSource = null!;

    protected virtual bool EndsTheOneBefore => true;

    public virtual void PlaySound(GameSound sound) => audioSource.PlayGameSound(sound, EndsTheOneBefore);

    public void Stop() => audioSource.Stop();

    protected override bool Register()
    {
        if (!base.Register()) return false;
        audioSource = Get<AudioSource>()!;
        return true;
    }
}
