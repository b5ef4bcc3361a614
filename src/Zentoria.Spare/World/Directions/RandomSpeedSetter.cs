using Zentoria.Engine.Physics;
using Zentoria.Engine.Platform;

namespace Zentoria.World.Directions;

/// <summary>Sends its body off at a speed of its own each time it appears.</summary>
[Requires(typeof(Body))]
public sealed class RandomSpeedSetter : Component
{
    [Authored] float _speedMin = 3;
    [Authored] float _speedMax = 6;
    [Authored] Direction2D _direction = Direction2D.Right;

    protected override void OnEnabled() =>
        Get<Body>()!.Velocity = _direction.ToVector2() * App.Current.Services.Get<RandomSources>().Range(_speedMin, _speedMax);
}
