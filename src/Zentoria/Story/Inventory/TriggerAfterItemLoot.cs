using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Inventory;

public sealed class TriggerAfterItemLoot : BaseTrigger
{
    [Authored] ItemData _item = null!;
    [Authored] bool _onlyNewlyAdded = false;
    [Authored] float _delaySec = 0;
    [Authored] bool _triggerOnStartIfLooted = false;
    [Authored] bool _triggerOnlyFirstTime = false;
    [Authored] InventorySaveDataHolder _saveData = null!;

    protected override void OnStart()
    {
        if (_triggerOnStartIfLooted && _saveData.HasItem(_item))
        {
            Trigger();
            return;
        }
        var looted = (_onlyNewlyAdded ? _saveData.OnItemNewlyAdded : _saveData.OnItemyAdded).Where(x => x.ItemData == _item);
        if (_delaySec > 0) looted = looted.DelayInSec(_delaySec);
        if (_triggerOnlyFirstTime) looted = looted.Take(1);
        looted.Subscribe(_ => Trigger()).AddTo(this);
    }
}
