using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Sound;

public sealed class MusicMuter : TriggerableAction
{
    public override void Trigger(SceneObject? source) => GameMusicPlayer.Instance?.MuteCurrentMusic();
}
