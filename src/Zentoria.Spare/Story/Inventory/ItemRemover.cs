using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Inventory;

public sealed class ItemRemover : TriggerableAction
{
    const int wholeStack = 999999999;

    [Authored] ItemData _item = null!;
    [Authored] bool _removeAllStack = true;
    [Authored] InventorySaveDataHolder _saveData = null!;

    public override void Trigger(SceneObject? source) => _saveData.RemoveItem(_item, _removeAllStack ? wholeStack : 1);
}
