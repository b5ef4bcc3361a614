/*
 * Fires when a walker accepted by the subclass's Counts enters and meets the direction and
 * movement condition. If the condition does not hold yet, it is awaited and Fire runs later.
 */
using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Directions;
using Zentoria.World.Walking;

namespace Zentoria.World.Contacts;

/// <summary>Fires when certain walkers come in, if asked in one direction; one who does not yet is watched until leaving.</summary>
public abstract class CertainWalkersEnterTrigger : BaseTrigger
{
    [Authored] Optional<Direction2D> _directionConstrain = default;
    [Authored] bool _onlyIfMoving = false;
    [Authored] bool _alsoStopWalker = true;

    /// <summary>
    /// Holds one pending wait; assigning another or null disposes the one before.
    /// </summary>
    readonly SerialDisposable watch = new();

    protected abstract bool Counts(Collider walker);

    protected override void OnCreated()
    {
        base.OnCreated();
        watch.AddTo(this);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        // A collider without direction data among its parents is ignored, even if Counts accepts
        // it.
        if (!Counts(other) || other.GetInParents<DirectionDataContainer>() is not { } walker) return;
        var condition = new WalkerCondition(_directionConstrain, _onlyIfMoving);
        if (condition.Holds(walker)) Fire(walker);
        else watch.Disposable = condition.Await(walker, () => Fire(walker));
    }

    protected override void OnTriggerExit(Collider other) => watch.Disposable = null;

    void Fire(DirectionDataContainer walker)
    {
        // The walker is stopped before the trigger's effects run.
        if (_alsoStopWalker) walker.Get<WalkManager>()?.Stop();
        Trigger();
    }
}
