/*
 * A base class turns the unlocking of one skin element into a completed state and a stream. Its
 * two subclasses answer with Switch, one showing or hiding a single object, the other swapping
 * two.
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
    /// Other elements' unlocks are filtered out here.
    /// </summary>
    protected override Observable<Unit> Completion =>
        _listenToSkinUnlock ? _savedData.OnSkinElementUnlocked.Where(x => x == _skinElement).AsUnitObservable() : Observable.Empty<Unit>();
}

public sealed class ObjectSpawnerRelativeToSkinUnlock : SkinUnlockFollower
{
    [Authored] SceneObject _objectToSpawn = null!;
    /// <summary>Shown until it is found, in place of from then on.</summary>
    [Authored] bool _defaultShowStatus = false;

    /// <summary>
    /// Inequality inverts the flag: true shows the object until the unlock, false from the unlock
    /// on.
    /// </summary>
    protected override void Switch(bool isCompleted) => _objectToSpawn.Active = isCompleted != _defaultShowStatus;
}

/// <summary>
/// Both are set together, so exactly one is active after each switch.
/// </summary>
public sealed class ObjectSwitcherRelativeToSkinUnlock : SkinUnlockFollower
{
    [Authored] SceneObject _beforeUnlock = null!;
    [Authored] SceneObject _afterUnlock = null!;

    protected override void Switch(bool isCompleted) => (_beforeUnlock.Active, _afterUnlock.Active) = (!isCompleted, isCompleted);
}
