/*
 * Turns an authored character to a fixed direction when triggered; without one it does nothing,
 * and HasNoEffect reports that.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Directions;

public sealed class DirectionSwitcher : TriggerableAction
{
    [Authored] DirectionDataContainer? _directionData = null;
    [Authored] Direction2D _newDirection = default;

    public override void Trigger(SceneObject? source)
    {
        if (_directionData != null) _directionData.SetDirection(_newDirection);
    }

    public override bool HasNoEffect() => _directionData == null;
}
