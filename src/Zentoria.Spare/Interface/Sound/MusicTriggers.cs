using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Sound;

public sealed class MusicStopper : TriggerableAction
{
    [Authored] AssetReferenceAudio? _music = null;

    public override void Trigger(SceneObject? source) => StopMusic();

    public void StopMusic() => GameMusicPlayer.Instance?.Stop(_music);
}

public sealed class MusicMuter : TriggerableAction
{
    public override void Trigger(SceneObject? source) => GameMusicPlayer.Instance?.MuteCurrentMusic();
}

public sealed class MusicUnmuter : TriggerableAction
{
    public override void Trigger(SceneObject? source) => GameMusicPlayer.Instance?.UnMute();
}

public sealed class AllGameMusicStopper : TriggerableAction
{
    [Authored] float _delaySec = 0;

    public override void Trigger(SceneObject? source) => Later.Seconds(_delaySec, Stop).AddTo(this);

    /// <summary>Nothing plays afterwards, not even what was underneath.</summary>
    public void Stop() => GameMusicPlayer.Instance?.ClearStack();
}
