using Zentoria.Story.Dialogues;
using Zentoria.Story.Inventory;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

/// <summary>Somebody wants one thing, as long as this is there.</summary>
public class NPCItemGiftReceiver : BaseTrigger
{
    [Authored] NPCData _npc = null!;
    [Authored] ItemData? _item = null;
    [Authored] NPCGiftSaveData _saveData = null!;

    public NPCItemGiftReceiver() { }

    protected NPCItemGiftReceiver(NPCData npc, ItemData? item, NPCGiftSaveData saveData) => (_npc, _item, _saveData) = (npc, item, saveData);

    public NPCData NPC => _npc;
    public ItemData? Item => _item;

    protected NPCGiftSaveData SaveData => _saveData;

    public virtual bool CanReceiveGift(NPCItemGift? gift) => gift is not null && Object.ActiveInHierarchy && gift.NPC == _npc && gift.Item == _item;

    public void OnItemReceived(NPCItemGift gift) => Trigger();

    protected override void OnEnabled() => _saveData.Register(this);

    protected override void OnDisabled() => _saveData.Unregister(this);
}

/// <summary>Has something to say about the present, and perhaps about others.</summary>
public class NPCItemGiftWithDialogueReceiver : NPCItemGiftReceiver, IWithDialogue
{
    [Authored] DialogueNodeData? _dialogue = null;
    [Authored] Optional<DialogueNodeData> _notInterestedDialogue = default;

    public NPCItemGiftWithDialogueReceiver() { }

    protected NPCItemGiftWithDialogueReceiver(NPCData npc, ItemData? item, NPCGiftSaveData saveData) : base(npc, item, saveData) { }

    public virtual DialogueNodeData? Dialogue => _dialogue;
    public virtual DialogueNodeData? SecondaryDialogue => NotInterestedDialogue;

    public DialogueNodeData? NotInterestedDialogue => _notInterestedDialogue.TryGet(out var dialogue) ? dialogue : null;
}
