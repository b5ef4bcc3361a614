using Zentoria.Toolkit.Triggers;

namespace Zentoria.Minigames.Saves;

public sealed class MinigameUnlocker : TriggerableAction
{
    [Authored] MinigameData _minigame = null!;
    [Authored] MinigameSavedDataHolder _minigameSavedData = null!;

    public override void Trigger(SceneObject? source) => Unlock();

    public override bool HasNoEffect() => _minigameSavedData.IsGameUnlocked(_minigame.Key);

    public void Unlock() => _minigameSavedData.UnlockGame(_minigame, save: true);
}
