using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Sound;

public sealed class MusicUnmuter : TriggerableAction
{
    public override void Trigger(SceneObject? source) => GameMusicPlayer.Instance?.UnMute();
}
