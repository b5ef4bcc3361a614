using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Sound;

public sealed class MusicStopper : TriggerableAction
{
    [Authored] AssetReferenceAudio? _music = null;

    public override void Trigger(SceneObject? source) => StopMusic();

    public void StopMusic() => GameMusicPlayer.Instance?.Stop(_music);
}
