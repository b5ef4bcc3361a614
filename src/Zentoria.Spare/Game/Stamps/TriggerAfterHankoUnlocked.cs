using Zentoria.Toolkit.Triggers;

namespace Zentoria.Game.Stamps;

public sealed class TriggerAfterHankoUnlocked : BaseTrigger
{
    [Authored] HankoData _hanko = null!;
    [Authored] HankoSavedDataHolder _savedData = null!;
    [Authored] bool _triggerOnStartIfUnlocked = false;

    protected override void OnStart()
    {
        if (_triggerOnStartIfUnlocked && _savedData.IsUnlocked(_hanko)) Trigger();
        else _savedData.OnHankoUnlocked.Where(x => x == _hanko).Take(1).Subscribe(_ => Trigger()).AddTo(this);
    }
}
