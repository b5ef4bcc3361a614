/*
 * Checks all listed gifts against the record, at start if asked and otherwise after each gift
 * event, whichever gift that was.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Gifts;

/// <summary>Fires when all of several presents have been given.</summary>
public sealed class TriggerOnNPCItemGiftsSuccess : BaseTrigger
{
    [Authored] NPCGiftTriggerData[] _gifts = [];
    [Authored] NPCGiftSaveData _saveData = null!;
    [Authored] bool _triggerOnStartIfGiven = false;

    protected override void OnStart()
    {
        if (_triggerOnStartIfGiven && AreAllGiven()) Trigger();
        else _saveData.OnGiftDone.Where(_ => AreAllGiven()).Subscribe(_ => Trigger()).AddTo(this);
    }

    /// <summary>
    /// An empty list is true, since nothing is left to give.
    /// </summary>
    bool AreAllGiven() => _gifts.All(x => _saveData.GetNumberOfTimeGiven(x.Npc, x.Item) >= x.MinCount);
}
