/*
 * Reads from the saved data whether one skin element is unlocked, and passes on its unlock events
 * as completion.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Skins;

/// <summary>Follows whether one thing to wear was found.</summary>
public abstract class SkinUnlockFollower : CompletionFollower
{
    [Authored] SkinElementData _skinElement = null!;
    [Authored] SkinsUnlockedSavedDataHolder _savedData = null!;
    [Authored] bool _listenToSkinUnlock = true;

    protected override bool IsCompleted => _savedData.IsUnlocked(_skinElement);

    /// <summary>
    /// With listening off the stream is empty, so later unlocks go unnoticed.
    /// </summary>
    protected override Observable<Unit> Completion =>
        _listenToSkinUnlock ? _savedData.OnSkinElementUnlocked.Where(x => x == _skinElement).AsUnitObservable() : Observable.Empty<Unit>();
}
