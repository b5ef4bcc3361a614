using Zentoria.Toolkit.Triggers;

namespace Zentoria.Game.Stamps;

public sealed class HankoUnlocker : TriggerableAction
{
    [Authored] HankoData _hanko = null!;
    [Authored] HankoSavedDataHolder _savedData = null!;

    public override void Trigger(SceneObject? source) => _savedData.Unlock(_hanko, save: true);

    public override bool HasNoEffect() => _savedData.IsUnlocked(_hanko);
}
