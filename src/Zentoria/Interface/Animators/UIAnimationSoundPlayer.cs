using Zentoria.Engine.Animation;
using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Animators;

/// <summary>The one voice of everything that moves in the interface.</summary>
public sealed class UIAnimationSoundPlayer : InterfaceSoundPlayer<UIAnimationSoundPlayer>;

static class AnimationSounds
{
    public static TweenSequence WithSound(this TweenSequence sequence, Optional<GameSound> sound) =>
        sound.TryGet(out var played) ? sequence.AppendCallback(() => UIAnimationSoundPlayer.Instance?.PlaySound(played)) : sequence;
}
