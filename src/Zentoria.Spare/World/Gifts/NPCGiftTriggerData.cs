/*
 * Pairs a character and an item with the least number of times given.
 */
using Zentoria.Story.Inventory;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

public sealed class NPCGiftTriggerData
{
    [Authored] public NPCData Npc = null!;
    [Authored] public ItemData Item = null!;
    [Authored] public int MinCount = 1;
}
