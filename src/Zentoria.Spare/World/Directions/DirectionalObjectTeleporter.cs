/*
 * Moves one character to an authored place and, unless told otherwise, turns it. Trigger and
 * Teleport both reach Move through a delayed timer, which Cancel drops; Teleport first checks that
 * the target is that very character.
 */
using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Directions;

/// <summary>Puts one certain character somewhere else, also when a walk begun by a click ends beside it.</summary>
public sealed class DirectionalObjectTeleporter : TriggerableAction, ITeleporter
{
    [Authored] SceneObject _newPosition = null!;
    [Authored] Direction2D _newDirection = default;
    [Authored] bool _doNotChangeDirection = false;
    [Authored] float _triggerDelaySec = 0;
    [Authored] DirectionDataContainer? _directionalObject = null;

    readonly SerialDisposable waiting = new();
    DirectionDataContainer directionData = null!;

    protected override void OnCreated()
    {
        waiting.AddTo(this);
        // Without an authored character, the one found among the parents is moved.
        directionData = _directionalObject != null ? _directionalObject : GetInParents<DirectionDataContainer>()!;
    }

    /// <summary>
    /// Triggering again replaces the pending timer, so the delay starts over and only one move
    /// follows.
    /// </summary>
    public override void Trigger(SceneObject? source) => waiting.Disposable = Later.Seconds(_triggerDelaySec, Move);

    public override void Cancel() => waiting.Disposable = null;

    public bool CanBeTeleported(SceneObject target) => directionData.Object == target;

    public void Teleport(SceneObject target)
    {
        if (CanBeTeleported(target)) Trigger(null);
    }

    void Move()
    {
        directionData.Transform.Position = _newPosition.Transform.Position;
        if (!_doNotChangeDirection) directionData.SetDirection(_newDirection);
    }
}
