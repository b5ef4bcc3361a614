namespace Zentoria.Story.Inventory;

/// <summary>What the player has of one item.</summary>
public sealed class InventoryItem
{
    public readonly ItemData ItemData;

    readonly int stackLimit;
    int count;

    public InventoryItem(ItemData itemData, int count)
    {
        ItemData = itemData;
        this.count = count;
        stackLimit = itemData?.StackLimit ?? 0;
    }

    public int Count => count;

    /// <summary>As many as there is room for. False when there is none.</summary>
    public bool Add(int n)
    {
        var amount = Math.Min(stackLimit - count, n);
        if (amount <= 0) return false;
        count += amount;
        return true;
    }

    public bool Remove(int n)
    {
        if (count <= 0) return false;
        count = Math.Max(0, count - n);
        return true;
    }
}

/// <summary>The stack that is chosen in the bag.</summary>
public sealed class InventoryItemReactiveVariable : ReactiveVariable<InventoryItem?>;
