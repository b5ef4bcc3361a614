/*
 * Finds a destination, walks there, and on a skip stops the walk and places the walker at the end
 * point. Subclasses only say where that is.
 */
using Zentoria.Engine.Physics;
using Zentoria.Story.Sequences;
using Zentoria.World.Walking;

namespace Zentoria.World.Plays;

/// <summary>Has somebody walk somewhere; skipped, the walker is there at once.</summary>
public abstract class BaseWalkAction : BaseAction
{
    [Authored] WalkManager _walkManager = null!;
    [Authored] float _speedFactor = 1;
    [Authored] bool _disableWakerCollider;

    /// <summary>
    /// Kept while walking, so that a skip does not work out a relative goal anew: from 0 with a
    /// step of 3, a skip at 1 must end at 3, not 4.
    /// </summary>
    Vector2? destination;

    protected BaseWalkAction() { }

    protected BaseWalkAction(WalkManager walker, bool throughEverything) => (_walkManager, _disableWakerCollider) = (walker, throughEverything);

    protected WalkManager Walker => _walkManager;

    protected abstract Vector2 FindDestination();

    public override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        destination = FindDestination();
        var walk = _walkManager.WalkTo(destination.Value, _speedFactor).Do(onCompleted: _ => destination = null);
        if (!_disableWakerCollider || _walkManager.Get<Collider>() is not { } collider) return walk;
        // Restoring on dispose covers a cancelled walk as well as a finished one.
        return walk.Do(onSubscribe: () => collider.Enabled = false, onDispose: () => collider.Enabled = true);
    }

    public override void SkipAction()
    {
        var end = destination ?? FindDestination();
        _walkManager.Stop();
        _walkManager.Transform.Position = new Vector3(end, _walkManager.Transform.Position.Z);
    }
}
