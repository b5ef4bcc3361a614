/*
 * Fires once an item has been given to a character often enough, either at start from the record
 * or on a later accepted gift.
 */
using Zentoria.Story.Inventory;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

public sealed class TriggerOnNPCItemGiftSuccess : BaseTrigger
{
    const int asGoodAsAlways = 99;

    [Authored] NPCData _npc = null!;
    [Authored] ItemData _item = null!;
    [Authored] NPCGiftSaveData _saveData = null!;
    [Authored] int _minCount = 1;
    [Authored] bool _triggerOnStartIfGiven = false;
    [Authored] bool _listenOnlyFirstEvent = true;

    protected override void OnStart()
    {
        if (_triggerOnStartIfGiven && _saveData.GetNumberOfTimeGiven(_npc, _item) >= _minCount)
        {
            Trigger();
            return;
        }
        // The total must reach the minimum, so earlier gifts pass by; the subscription ends after
        // 1 or 99 matches.
        _saveData.OnGiftDone.Where(x => x.Accepted && x.Gift.NPC == _npc && x.Gift.Item == _item && x.TotalCount >= _minCount)
            .Take(_listenOnlyFirstEvent ? 1 : asGoodAsAlways).Subscribe(_ => Trigger()).AddTo(this);
    }
}
