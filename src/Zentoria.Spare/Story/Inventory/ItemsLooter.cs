using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Inventory;

public sealed class ItemsLooter : TriggerableAction
{
    [Authored] ItemAndCount[] _items = [];
    [Authored] InventorySaveDataHolder _saveData = null!;

    public override void Trigger(SceneObject? source) => Loot();

    public void Loot()
    {
        foreach (var found in _items) _saveData.AddItem(found.Item, found.Count, dontSave: false);
    }
}
