using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Sound;

public sealed class AllGameMusicStopper : TriggerableAction
{
    [Authored] float _delaySec = 0;

    public override void Trigger(SceneObject? source) => Later.Seconds(_delaySec, Stop).AddTo(this);

    /// <summary>Nothing plays afterwards, not even what was underneath.</summary>
    public void Stop() => GameMusicPlayer.Instance?.ClearStack();
}
