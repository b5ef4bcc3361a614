using Zentoria.Engine.Audio;
using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.TapToWalk;

namespace Zentoria.World.Walking;

/// <summary>Spins whoever comes here, and sends them off the way it faces itself.</summary>
[Requires(typeof(DirectionDataContainer))]
public sealed class WalkerSpinnerAndMoveToInfinity : Component, ITriggerable
{
    [Authored] float _speedFactor = 1;
    [Authored] GameSound? _sound = null;
    [Authored] SceneObject _spinCenterPosition = null!;
    [Authored] bool _disableColliderDuringSpin = true;
    [Authored] bool _dontForcePositionToCenter = false;

    DirectionDataContainer directionData = null!;
    bool isUsed;

    protected override void OnCreated() => directionData = Get<DirectionDataContainer>()!;

    public void Trigger(SceneObject? source)
    {
        if (isUsed || source?.GetInParents<WalkManager>() is not { } walker) return;
        walker.Get<DirectionDataContainer>()?.SetIsSpinning(true);
        if (_sound is not null) GetInParents<AudioSource>()?.PlayGameSound(_sound);
        walker.Get<ClickToMoveController>()?.Cancel();
        if (walker.Get<Collider>() is { } collider) collider.IsTrigger = _disableColliderDuringSpin;
        isUsed = true;
        if (_dontForcePositionToCenter) Slide(walker);
        else walker.WalkTo(_spinCenterPosition.Transform.Position.ToVector2(), _speedFactor).Take(1).Subscribe(_ => Slide(walker)).AddTo(this);
    }

    public bool HasNoEffect() => false;

    void Slide(WalkManager walker)
    {
        isUsed = false;
        walker.WalkTo(directionData.CurrentDirection, _speedFactor);
    }
}

/// <summary>Stops whoever comes spinning, if asked at a certain place.</summary>
public sealed class SpinnerStopper : Component, ITriggerable
{
    [Authored] SceneObject? _destination = null;
    [Authored] bool _enableColliderAfterSpin = true;

    public void Trigger(SceneObject? source)
    {
        if (source?.GetInParents<DirectionDataContainer>() is not { IsSpinning.Value: true } direction) return;
        var walker = direction.Get<WalkManager>();
        if (_destination is not null && walker is not null)
        {
            walker.WalkTo(_destination.Transform.Position.ToVector2(), walker.CurrentSpeed / walker.DefaultSpeed).Take(1)
                .Subscribe(_ => StopSpin(direction)).AddTo(this);
            return;
        }
        walker?.Stop();
        StopSpin(direction);
    }

    public bool HasNoEffect() => false;

    void StopSpin(DirectionDataContainer direction)
    {
        direction.SetIsSpinning(false);
        if (direction.Get<Collider>() is { } collider) collider.IsTrigger = !_enableColliderAfterSpin;
    }
}
