/*
 * Triggers and followers built on the saved record of gifts. The triggers may fire at start from
 * what is already recorded, and otherwise wait for gift events. The followers supply a completed
 * state and a stream to their base class, and their subclasses turn that state into visible
 * objects.
 */
using Zentoria.Story.Inventory;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

/// <summary>
/// Fires for one item given to one character at least a set number of times.
/// </summary>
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
            // Having fired from the record, it does not listen for later gifts.
            return;
        }
        // With a minimum of 3, accepted gifts bringing the total to 1 and 2 are passed over and
        // the one reaching 3 fires. If only the first event counts, the subscription then ends;
        // otherwise it lasts for up to 99 firings.
        _saveData.OnGiftDone.Where(x => x.Accepted && x.Gift.NPC == _npc && x.Gift.Item == _item && x.TotalCount >= _minCount)
            .Take(_listenOnlyFirstEvent ? 1 : asGoodAsAlways).Subscribe(_ => Trigger()).AddTo(this);
    }
}

public sealed class NPCGiftTriggerData
{
    [Authored] public NPCData Npc = null!;
    [Authored] public ItemData Item = null!;
    [Authored] public int MinCount = 1;
}

/// <summary>Fires when all of several presents have been given.</summary>
public sealed class TriggerOnNPCItemGiftsSuccess : BaseTrigger
{
    [Authored] NPCGiftTriggerData[] _gifts = [];
    [Authored] NPCGiftSaveData _saveData = null!;
    [Authored] bool _triggerOnStartIfGiven = false;

    protected override void OnStart()
    {
        // There is no limit on this subscription, so once all are given, each later gift event
        // fires it again.
        if (_triggerOnStartIfGiven && AreAllGiven()) Trigger();
        else _saveData.OnGiftDone.Where(_ => AreAllGiven()).Subscribe(_ => Trigger()).AddTo(this);
    }

    /// <summary>
    /// Reads the record afresh on each call; an empty list counts as all given.
    /// </summary>
    bool AreAllGiven() => _gifts.All(x => _saveData.GetNumberOfTimeGiven(x.Npc, x.Item) >= x.MinCount);
}

/// <summary>Follows whether somebody has been given something.</summary>
public abstract class GivenItemFollower : CompletionFollower
{
    [Authored] NPCData _npc = null!;
    [Authored] ItemData _item = null!;
    [Authored] NPCGiftSaveData _savedData = null!;
    [Authored] bool _listenToItemGiven = true;

    protected override bool IsCompleted => _savedData.GetNumberOfTimeGiven(_npc, _item) > 0;

    /// <summary>
    /// With listening off the stream ends at once without a value, leaving just the state that
    /// IsCompleted reads.
    /// </summary>
    protected override Observable<Unit> Completion =>
        _listenToItemGiven ? _savedData.OnGiftDone.Where(x => x.Receiver?.NPC == _npc && x.Gift.Item == _item).AsUnitObservable() : Observable.Empty<Unit>();
}

/// <summary>An object that is there once somebody has been given something, or only until then.</summary>
public sealed class ObjectSpanwerAccordingToItemOwnedByNPC : GivenItemFollower
{
    [Authored] SceneObject _container = null!;
    [Authored] bool _showIfOwned = false;

    /// <summary>
    /// Equality turns the flag into a choice: false shows the object until the gift, true from the
    /// gift on.
    /// </summary>
    protected override void Switch(bool isCompleted) => _container.Active = isCompleted == _showIfOwned;
}

/// <summary>
/// Swaps two objects, so that one stands before the gift and the other after it.
/// </summary>
public sealed class ObjectSwitcherAccordingToItemOwnedByNPC : GivenItemFollower
{
    [Authored] SceneObject _notOwnedObject = null!;
    [Authored] SceneObject _ownedObject = null!;

    protected override void Switch(bool isCompleted) => (_notOwnedObject.Active, _ownedObject.Active) = (!isCompleted, isCompleted);
}
