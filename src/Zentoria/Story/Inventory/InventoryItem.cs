namespace Zentoria.Story.Inventory;

/// <summary>What the player has of one item.</summary>
public sealed class InventoryItem
{
    public readonly ItemData ItemData;

    readonly int _stackLimit;
    int _count;

    public InventoryItem(ItemData itemData, int count)
    {
        ItemData = itemData;
        _count = count;
        _stackLimit = itemData?.StackLimit ?? 0;
    }

    public int Count => _count;

    /// <summary>As many as there is room for. False when there is none.</summary>
    public bool Add(int n)
    {
        var amount = Math.Min(_stackLimit - _count, n);
        if (amount <= 0) return false;
        _count += amount;
        return true;
    }

    public bool Remove(int n)
    {
        if (_count <= 0) return false;
        _count = Math.Max(0, _count - n);
        return true;
    }
}

/// <summary>The stack that is chosen in the bag.</summary>
public sealed class InventoryItemReactiveVariable : ReactiveVariable<InventoryItem?>;
