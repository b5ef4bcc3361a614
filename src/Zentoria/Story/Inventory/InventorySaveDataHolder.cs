using Zentoria.Save.Holders;

namespace Zentoria.Story.Inventory;

public sealed class SerializableInventoryData
{
    public SerializableInventoryItem[]? I;
}

public sealed class SerializableInventoryItem
{
    /// <summary>Key of the item.</summary>
    public string? K;

    /// <summary>How many there are.</summary>
    public int C;
}

/// <summary>The bag.</summary>
public sealed class InventorySaveDataHolder : JsonBasedSaveData<SerializableInventoryData>
{
    [Authored] ItemCatalog _gameItems = null!;

    readonly OrderedDictionary<string, InventoryItem> items = [];
    readonly Subject<InventoryItem> onItemNewlyAdded = new();
    readonly Subject<InventoryItem> onItemAdded = new();
    readonly Subject<InventoryItem> onItemCompletelyRemoved = new();

    public Observable<InventoryItem> OnItemNewlyAdded => onItemNewlyAdded;

    /// <summary>Each time there is more of something, also when it is new.</summary>
    public Observable<InventoryItem> OnItemyAdded => onItemAdded;
    public Observable<InventoryItem> OnItemCompletelyRemoved => onItemCompletelyRemoved;
    public int NItems => items.Count;

    /// <summary>In the order in which the player came by them.</summary>
    public IEnumerable<InventoryItem> GetItems() => items.Values;

    public bool HasItem(ItemData item) => items.TryGetValue(item.Key, out var stack) && stack.Count > 0;

    /// <param name="dontSave">For those who add much at once and save at the end.</param>
    public void AddItem(ItemData item, int n, bool dontSave)
    {
        var isNew = !items.TryGetValue(item.Key, out var stack);
        stack ??= new InventoryItem(item, 0);
        if (!stack.Add(n)) return;
        if (isNew)
        {
            items.Add(item.Key, stack);
            onItemNewlyAdded.OnNext(stack);
        }
        onItemAdded.OnNext(stack);
        if (!dontSave) Save();
    }

    public void RemoveItem(ItemData item, int n)
    {
        if (!items.TryGetValue(item.Key, out var stack)) return;
        var hadAny = stack.Remove(n);
        if (stack.Count < 1)
        {
            items.Remove(item.Key);
            onItemCompletelyRemoved.OnNext(stack);
        }
        if (hadAny) Save();
    }

    protected override void ClearContent() => items.Clear();

    protected override void Load(SerializableInventoryData record)
    {
        foreach (var saved in record.I ?? [])
            if (saved.K is { } key && _gameItems.Get(key) is { } item) items[key] = new InventoryItem(item, saved.C);
    }

    protected override SerializableInventoryData ToSerializableData() =>
        new() { I = [.. items.Select(static x => new SerializableInventoryItem { K = x.Key, C = x.Value.Count })] };
}
