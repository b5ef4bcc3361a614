using Zentoria.Engine.Animation;
using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Animators;

/// <summary>The one voice of everything that moves in the interface.</summary>
[Requires(typeof(AudioSource))]
public sealed class UIAnimationSoundPlayer : Singleton<UIAnimationSoundPlayer>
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

static class AnimationSounds
{
    public static TweenSequence WithSound(this TweenSequence sequence, Optional<GameSound> sound) =>
        sound.TryGet(out var played) ? sequence.AppendCallback(() => UIAnimationSoundPlayer.Instance?.PlaySound(played)) : sequence;
}
