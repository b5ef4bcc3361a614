using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Inventory;

public sealed class TriggerAfterItemRemoved : BaseTrigger
{
    [Authored] ItemData _item = null!;
    [Authored] InventorySaveDataHolder _saveData = null!;

    protected override void OnStart() => _saveData.OnItemCompletelyRemoved.Where(x => x.ItemData == _item).Subscribe(_ => Trigger()).AddTo(this);
}
