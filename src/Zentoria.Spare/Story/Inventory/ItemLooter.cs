using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Inventory;

public sealed class ItemLooter : TriggerableAction
{
    [Authored] ItemData _item = null!;
    [Authored] int _count = 1;
    [Authored] InventorySaveDataHolder _saveData = null!;

    public ItemData Item => _item;

    public override void Trigger(SceneObject? source) => _saveData.AddItem(_item, _count, dontSave: false);

    public void Loot() => Trigger(Object);
}
