/*
 * Reports completion once the record holds at least one gift of the item to the character, and
 * offers a stream of matching gift events for subclasses that switch on it.
 */
using Zentoria.Story.Inventory;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

/// <summary>Follows whether somebody has been given something.</summary>
public abstract class GivenItemFollower : CompletionFollower
{
    [Authored] NPCData _npc = null!;
    [Authored] ItemData _item = null!;
    [Authored] NPCGiftSaveData _savedData = null!;
    [Authored] bool _listenToItemGiven = true;

    protected override bool IsCompleted => _savedData.GetNumberOfTimeGiven(_npc, _item) > 0;

    /// <summary>
    /// Without listening, an empty stream leaves only the recorded state.
    /// </summary>
    protected override Observable<Unit> Completion =>
        _listenToItemGiven ? _savedData.OnGiftDone.Where(x => x.Receiver?.NPC == _npc && x.Gift.Item == _item).AsUnitObservable() : Observable.Empty<Unit>();
}
