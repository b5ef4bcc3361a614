using Zentoria.Engine.Physics;
using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Triggers;
using Zentoria.World.Directions;
using Zentoria.World.Walking;

namespace Zentoria.World.Contacts;

/// <summary>
/// Fires when somebody of one kind walks in, if asked in one direction. Whoever comes in otherwise is watched until turning that
/// way or leaving.
/// </summary>
public sealed class TriggerOnWalkerWithTagEnter2D : BaseTrigger, ITriggerStayListener, IMutable
{
    [Authored] string _tag = "";
    [Authored] bool _alsoStopWalker = false;
    [Authored] bool _onlyIfPlayerIsMoving = false;
    [Authored] bool _alsoCheckOnStay = false;
    [Authored] Optional<Direction2D> _directionConstrain;
    [Authored] bool _onlyBlockOppositeDirection = false;

    readonly SerialDisposable watch = new();

    public bool IsMute => !Enabled;

    /// <summary>The way one must face; every way without it.</summary>
    public Direction2D? Direction
    {
        get => _directionConstrain.TryGet(out var direction) ? direction : null;
        set => _directionConstrain = value is { } direction ? new Optional<Direction2D>(direction) : default;
    }

    /// <summary>Every way will do but the opposite one.</summary>
    public bool IsOpenFromTheSide { get => _onlyBlockOppositeDirection; set => _onlyBlockOppositeDirection = value; }

    WalkerCondition Condition => new(_directionConstrain, _onlyIfPlayerIsMoving, _onlyBlockOppositeDirection);

    protected override void OnCreated()
    {
        base.OnCreated();
        watch.AddTo(this);
    }

    protected override void OnTriggerEnter(Collider other) => Check(other, canWatch: true);

    public void OnTriggerStay(Collider other)
    {
        if (_alsoCheckOnStay) Check(other, canWatch: false);
    }

    protected override void OnTriggerExit(Collider other) => watch.Disposable = null;

    public void Mute() => Enabled = false;

    public void Unmute() => Enabled = true;

    void Check(Collider other, bool canWatch)
    {
        if (other.Object.Tag != _tag) return;
        if (other.Get<DirectionDataContainer>() is not { } walker) Trigger();
        else if (!Condition.Holds(walker))
        {
            if (canWatch) watch.Disposable = Condition.Await(walker, () => Check(other, canWatch: true));
        }
        else if (SceneLoader.Instance is not { IsBusy: true } loader) Fire(other);
        else if (canWatch) watch.Disposable = AwaitNewStart(loader, walker, () => Fire(other));
    }

    /// <summary>While a place comes into view nobody leaves it again, or they would go to and fro: whoever is in the door has to set off anew.</summary>
    IDisposable AwaitNewStart(SceneLoader loader, DirectionDataContainer walker, Action action) =>
        walker.IsMoving.Where(isMoving => isMoving && !loader.IsBusy && Condition.Holds(walker)).Take(1).Subscribe(action, static (_, act) => act());

    void Fire(Collider other)
    {
        if (_alsoStopWalker) other.Get<WalkManager>()?.Stop();
        Trigger();
    }
}
