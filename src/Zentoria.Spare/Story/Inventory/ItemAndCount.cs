namespace Zentoria.Story.Inventory;

public sealed class ItemAndCount
{
    [Authored] public ItemData Item = null!;
    [Authored] public int Count = 1;
}
