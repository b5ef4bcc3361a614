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

public sealed class ItemAndCount
{
    [Authored] public ItemData Item = null!;
    [Authored] public int Count = 1;
}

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

public sealed class ItemRemover : TriggerableAction
{
    const int wholeStack = 999999999;

    [Authored] ItemData _item = null!;
    [Authored] bool _removeAllStack = true;
    [Authored] InventorySaveDataHolder _saveData = null!;

    public override void Trigger(SceneObject? source) => _saveData.RemoveItem(_item, _removeAllStack ? wholeStack : 1);
}
