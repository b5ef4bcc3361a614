/*
 * Points the teleporter on its object at the destination listed for the current floor, and again
 * whenever that floor changes.
 */
using Zentoria.World.Contacts;

namespace Zentoria.World.Floors;

/// <summary>Lets a passage lead to where the lift stands.</summary>
[Requires(typeof(DirectionalObjectTeleporterOnContact))]
public sealed class TeleporterDestinationOverriderAccordingToCurrentFloor : Component
{
    [Authored] IntReactiveVariable _currentFloor = null!;
    [Authored] FloorAndDestination[] _destinations = [];

    protected override void OnStart()
    {
        // Keeps index 0 valid for the fallback below.
        if (_destinations.Length == 0) return;
        var teleporter = Get<DirectionalObjectTeleporterOnContact>()!;
        // The first matching entry wins; a floor without one uses the first in the list.
        _currentFloor.Property.Subscribe(floor =>
            teleporter.OverrideDestination((Array.Find(_destinations, x => x.Floor == floor) ?? _destinations[0]).Destination)).AddTo(this);
    }

    public sealed class FloorAndDestination
    {
        [Authored] public int Floor = 0;
        [Authored] public SceneObject Destination = null!;
    }
}
