using Zentoria.Toolkit.Triggers;

namespace Zentoria.Game.Player;

/// <summary>Takes the controls away for a while, or for good.</summary>
public sealed class PlayerMovementDisabler : TriggerableAction
{
    [Authored] int _delayFrame = 1;
    [Authored] float _durationSec = 0;
    [Authored] string _playerTag = "Player";

    readonly SerialDisposable waiting = new();

    protected override void OnCreated() => waiting.AddTo(this);

    public override void Trigger(SceneObject? source) => waiting.Disposable = Later.Frames(_delayFrame, DisablePlayerMovement);

    /// <summary>A movement that is already off still comes back in time.</summary>
    public override void Cancel() => waiting.Disposable = null;

    public void DisablePlayerMovement()
    {
        EnablePlayerMovement(false);
        if (_durationSec > 0) Later.Seconds(_durationSec, () => EnablePlayerMovement(true));
    }

    public void EnablePlayerMovement(bool enable) => App.Current.Scenes.FindByTag(_playerTag)?.Get<PlayerMovementController>()?.Enable(enable);
}
