using Zentoria.Save.Holders;
using Zentoria.Story.Inventory;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

public sealed class SerializableNPCGiftsData
{
    public SerializableNPCGiftData[]? G;
}

public sealed class SerializableNPCGiftData
{
    /// <summary>Key of the person.</summary>
    public string? N;

    /// <summary>Key of the item.</summary>
    public string? I;

    /// <summary>How many were given.</summary>
    public int C;
}

/// <summary>Takes presents from the bag to whoever wants them, and remembers who was given what.</summary>
public sealed class NPCGiftSaveData : JsonBasedSaveData<SerializableNPCGiftsData>
{
    [Authored] InventorySaveDataHolder _giverInventory = null!;

    readonly OrderedDictionary<(string Npc, string Item), int> gifts = [];
    readonly Subject<NPCGiftDoneEventData> onGiftDone = new();
    readonly List<NPCItemGiftReceiver> receivers = [];

    public Observable<NPCGiftDoneEventData> OnGiftDone => onGiftDone;

    /// <summary>Those who are there now.</summary>
    public IReadOnlyList<NPCItemGiftReceiver> Receivers => receivers;

    public int GetItemCountGivenToNPC(ItemData item, NPCData npc) => gifts.GetValueOrDefault((npc.Key, item.Key));

    public int GetNumberOfTimeGiven(NPCData npc, ItemData item) => GetItemCountGivenToNPC(item, npc);

    public bool IsGiftGivenTo(NPCData npc, ItemData item) => gifts.ContainsKey((npc.Key, item.Key));

    public void Register(NPCItemGiftReceiver receiver)
    {
        if (!receivers.Contains(receiver)) receivers.Add(receiver);
    }

    public void Unregister(NPCItemGiftReceiver receiver) => receivers.Remove(receiver);

    public void GiveGift(NPCItemGift gift, int n)
    {
        if (receivers.Find(x => x.CanReceiveGift(gift)) is not { } receiver)
        {
            onGiftDone.OnNext(new NPCGiftDoneEventData(gift, null, Accepted: false, TotalCount: 0));
            return;
        }
        receiver.OnItemReceived(gift);
        var key = (receiver.NPC.Key, gift.Item.Key);
        var total = gifts[key] = gifts.GetValueOrDefault(key) + n;
        // Written first: if the game dies here, the player still has the present rather than nothing to show for it.
        Save();
        if (!gift.Item.KeepInInventoryAfterGiving) _giverInventory.RemoveItem(gift.Item, n);
        onGiftDone.OnNext(new NPCGiftDoneEventData(gift, receiver, Accepted: true, total));
    }

    protected override void ClearContent() => gifts.Clear();

    protected override void Load(SerializableNPCGiftsData record)
    {
        foreach (var saved in record.G ?? []) gifts[(saved.N ?? "", saved.I ?? "")] = saved.C;
    }

    protected override SerializableNPCGiftsData ToSerializableData() =>
        new() { G = [.. gifts.Select(static x => new SerializableNPCGiftData { N = x.Key.Npc, I = x.Key.Item, C = x.Value })] };
}
