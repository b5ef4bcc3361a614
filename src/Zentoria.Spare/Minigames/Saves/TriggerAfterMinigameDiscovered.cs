using Zentoria.Toolkit.Triggers;

namespace Zentoria.Minigames.Saves;

/// <summary>Fires when the player finds a minigame, or at the start if they know it already.</summary>
public sealed class TriggerAfterMinigameDiscovered : BaseTrigger
{
    [Authored] MinigameSavedDataHolder _minigameSavedData = null!;
    [Authored] MinigameData _minigame = null!;
    [Authored] bool _triggerOnStartIfUnlocked = false;

    protected override void OnStart()
    {
        if (HasNoEffect()) return;
        if (_triggerOnStartIfUnlocked && _minigameSavedData.IsGameUnlocked(_minigame.Key)) Trigger();
        else _minigameSavedData.OnMinigameDiscovered.Where(x => x == _minigame).Subscribe(_ => Trigger()).AddTo(this);
    }
}
