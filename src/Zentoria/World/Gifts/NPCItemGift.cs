using Zentoria.Story.Inventory;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

/// <summary>A present, and whom it is for.</summary>
public sealed record NPCItemGift(NPCData NPC, ItemData Item);

/// <param name="Receiver">Nothing when nobody wanted it.</param>
/// <param name="TotalCount">How many of it this person has been given by now; 0 when it was refused.</param>
public sealed record NPCGiftDoneEventData(NPCItemGift Gift, NPCItemGiftReceiver? Receiver, bool Accepted, int TotalCount);
