using Zentoria.Engine.World.People;
using Zentoria.Interface.Screens;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Inventory;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;
using Zentoria.World.Maps;

namespace Zentoria.World.Gifts;

/// <summary>Whom the bag was opened for; nobody while the player only looks into it.</summary>
public sealed class NPCReactiveVariable : ReactiveVariable<NPCData?>;

/// <summary>Lets people take presents as their talks say, and opens the bag where a talk ends with one.</summary>
public sealed class TalkGifts : Component
{
    [Authored] TalkBook _talks = null!;
    [Authored] ItemCatalog _items = null!;
    [Authored] InventorySaveDataHolder _inventory = null!;
    [Authored] NPCGiftSaveData _gifts = null!;
    [Authored] NPCReactiveVariable _receiver = null!;
    [Authored] UIScreen _bag = null!;
    [Authored] GameText _nothingToGive = new();

    readonly Dictionary<string, NPCData> people = [];
    NPCData? partner;

    protected override void OnCreated()
    {
        StoryStarts.Instance.StartWith("gift", _ => OpenBag());
        NPCDialogueManager.OnDialogueStarted.Subscribe(x => partner = x.Npc).AddTo(this);
        _bag.IsInStack.Changes.Where(static x => !x).Subscribe(_ => _receiver.SetValue(null)).AddTo(this);
        // People who travel take their talks along, but those of the present place come first.
        var here = _talks.PlaceOfScene(Object.Scene!.Path);
        foreach (var place in _talks.Places.OrderBy(x => x != here))
            foreach (var block in place.Blocks)
                if (block is { Kind: "person", Options: ["at", "gift"] } && !people.ContainsKey(block.Key)) Guard.Run(block, x => AddReceivers(place, x));
    }

    void OpenBag()
    {
        if (_inventory.NItems == 0)
        {
            DialogueManager.Instance?.DisplayTextInfo(_nothingToGive);
            return;
        }
        _receiver.SetValue(partner is null ? null : PersonOf(partner));
        _bag.Open();
    }

    NPCData PersonOf(NPCData npc) => people.GetValueOrDefault(PersonCatalog.PersonOf(npc.Key), npc);

    void AddReceivers(TalkPlace place, TalkBlock block)
    {
        var npc = people[block.Key] = ContentLibrary.Current.Get<NPCData>("people/" + block.Key);
        var wanted = block.When.SelectMany(static x => x.All).Where(static x => x[0] == "item").Select(static x => x[1]).Distinct();
        foreach (var item in wanted.Select(_items.Get).Prepend(null))
            Object.AddChild($"{block.Key} {item?.Key}").AddComponent(new TalkGiftReceiver(npc, item, _gifts, place, block));
    }
}

/// <summary>Takes one of an item, as a talk says. Without an item it only has an answer to everything else.</summary>
public sealed class TalkGiftReceiver(NPCData npc, ItemData? item, NPCGiftSaveData gifts, TalkPlace place, TalkBlock block)
    : NPCItemGiftWithDialogueReceiver(npc, item, gifts)
{
    public override DialogueNodeData? Dialogue => LastTrue(IsAboutItem);

    /// <summary>Whoever has been given it already may have a line about that.</summary>
    public override DialogueNodeData? SecondaryDialogue => LastTrue(x => IsAboutItem(x) && (Item is null || x.All.Length > 1));

    public override bool CanReceiveGift(NPCItemGift? gift) => base.CanReceiveGift(gift) && !SaveData.IsGiftGivenTo(NPC, Item!);

    bool IsAboutItem(TalkLine line) => Array.Find(line.All, static x => x[0] == "item")?[1] == Item?.Key;

    DialogueNodeData? LastTrue(Predicate<TalkLine> isMeant) =>
        Array.FindLast(block.When, x => isMeant(x) && StoryConditions.Instance.AreTrue(x.All.Where(static x => x[0] != "item"))) is { } line
            ? place.Talk(line.Talk) : null;
}

/// <summary>Tells the container beside it whom the bag was opened for, as they look here.</summary>
[Requires(typeof(NPCReactiveDataContainer))]
public sealed class NPCDataSetterFromVariable : Component
{
    [Authored] NPCReactiveVariable _npc = null!;

    protected override void OnCreated()
    {
        var shown = Get<NPCReactiveDataContainer>()!;
        _npc.Property.Subscribe(x => shown.SetValue(x is null ? null : MapPeople.AsSeen(x))).AddTo(this);
    }
}
