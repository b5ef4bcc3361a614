/*
 * Two components react to the floor number: one draws it as digits, the other points a teleporter
 * at the object that belongs to that floor. They don't call each other, and each reads its own
 * source, a container on its parents or an authored variable.
 */
using Zentoria.Engine.World.Components;
using Zentoria.World.Contacts;

namespace Zentoria.World.Floors;

/// <summary>The number above a lift: one digit in the middle, or two.</summary>
public sealed class FloorDisplayView : Component
{
    [Authored] NumbersAndSpriteMappingData _mappingData = null!;
    [Authored] SpriteRenderer _oneDigit = null!;
    [Authored] SceneObject _twoDigitsContainer = null!;
    [Authored] SpriteRenderer _twoDigitFirst = null!;
    [Authored] SpriteRenderer _twoDigitSecond = null!;

    protected override void OnStart() => GetInParents<ReactiveIntDataContainer>()!.Property.Subscribe(Show).AddTo(this);

    void Show(int floor)
    {
        var digits = _mappingData.GetSprites(floor).ToArray();
        // The digit count picks the layout; the pair needs at least two sprites.
        var isOne = digits.Length == 1;
        _twoDigitsContainer.Active = !isOne;
        _oneDigit.Enabled = isOne;
        if (isOne) _oneDigit.Sprite = digits[0];
        else (_twoDigitFirst.Sprite, _twoDigitSecond.Sprite) = (digits[0], digits[1]);
    }
}

/// <summary>Lets a passage lead to where the lift stands.</summary>
[Requires(typeof(DirectionalObjectTeleporterOnContact))]
public sealed class TeleporterDestinationOverriderAccordingToCurrentFloor : Component
{
    [Authored] IntReactiveVariable _currentFloor = null!;
    [Authored] FloorAndDestination[] _destinations = [];

    protected override void OnStart()
    {
        // The fallback below reads the first entry, so an empty list must stop here.
        if (_destinations.Length == 0) return;
        var teleporter = Get<DirectionalObjectTeleporterOnContact>()!;
        // With entries for floors 1 and 3, floor 3 leads to the second and floor 2, having none,
        // to the first.
        _currentFloor.Property.Subscribe(floor =>
            teleporter.OverrideDestination((Array.Find(_destinations, x => x.Floor == floor) ?? _destinations[0]).Destination)).AddTo(this);
    }

    public sealed class FloorAndDestination
    {
        [Authored] public int Floor = 0;
        [Authored] public SceneObject Destination = null!;
    }
}
