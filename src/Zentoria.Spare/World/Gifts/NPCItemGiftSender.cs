/*
 * When triggered, hands the authored count of one item to one character through the gift record,
 * which takes care of the outcome.
 */
using Zentoria.Story.Inventory;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

public sealed class NPCItemGiftSender : TriggerableAction
{
    [Authored] NPCData _npc = null!;
    [Authored] ItemData _item = null!;
    [Authored] int _count = 1;
    [Authored] NPCGiftSaveData _savedData = null!;

    public override void Trigger(SceneObject? source) => _savedData.GiveGift(new NPCItemGift(_npc, _item), _count);
}
