using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Directions;

/// <summary>Where a character or thing faces, and whether it walks or spins.</summary>
public sealed class DirectionDataContainer : Component
{
    [Authored] Direction2D _initDirection = Direction2D.Up;

    readonly ObservableValue<Vector2> movement = new();
    readonly ObservableValue<bool> isMoving = new();
    readonly ObservableValue<bool> isSpinning = new();

    /// <summary>The last direction it moved or was turned in; never zero once it exists.</summary>
    public ReadOnlyValue<Vector2> MovementProperty => movement;

    public ReadOnlyValue<Direction2D> DirectionProperty => movement.Map(static x => x.ToDirection());

    public ReadOnlyValue<bool> IsMoving => isMoving;
    public ReadOnlyValue<bool> IsSpinning => isSpinning;
    public Direction2D CurrentDirection => movement.Value.ToDirection();

    /// <summary>Where it looks when it appears for the first time.</summary>
    public Direction2D InitDirection { get => _initDirection; set => _initDirection = value; }

    protected override void OnCreated() => SetDirection(_initDirection);

    public void SetDirection(Vector2 direction)
    {
        if (!direction.IsZero()) movement.SetValue(direction);
    }

    public void SetDirection(Direction2D direction) => SetDirection(direction.ToVector2());

    /// <summary>Not on a chair or bench, where one would sit the wrong way round.</summary>
    public void TurnTo(Vector2 place)
    {
        if (Get<PersonRenderer>() is not { Posture: MapPosture.Sits }) SetDirection(place - Transform.Position.ToVector2());
    }

    public void SetIsMoving(bool moving) => isMoving.SetValue(moving);

    public void SetIsSpinning(bool spinning) => isSpinning.SetValue(spinning);
}
