using Zentoria.World.Directions;

namespace Zentoria.World.Vehicles;

/// <summary>Turns the seats and the drawings with the vehicle, as far as there is room: a long boat does not turn in a narrow canal.</summary>
[Requires(typeof(DirectionDataContainer))]
public sealed class HullTurner : Component
{
    /// <summary>What it covers on the ground when it goes left or right.</summary>
    [Authored] Vector2 _lying = new(4, .8f);
    /// <summary>The same when it goes up or down; nothing when that makes no difference.</summary>
    [Authored] Vector2 _upright = Vector2.Zero;

    DirectionDataContainer vehicle = null!;
    DirectionDataContainer hull = null!;
    WaterKeeper waters = null!;
    (Vector2 Place, Direction2D Facing) seen = (new(float.NaN), default);

    public Vector2 Lying => _lying;
    public Vector2 Upright => _upright == Vector2.Zero ? _lying : _upright;

    /// <summary>It turns round this point, seen from its place.</summary>
    public Vector2 Middle => new(0, _lying.Y / 2);

    protected override void OnStart()
    {
        vehicle = Object.Parent!.Get<DirectionDataContainer>()!;
        hull = Get<DirectionDataContainer>()!;
        waters = Object.Parent.Get<WaterKeeper>()!;
        hull.SetDirection(vehicle.CurrentDirection);
    }

    protected override void OnFrame()
    {
        var now = (waters.Place, vehicle.CurrentDirection);
        if (now == seen) return;
        seen = now;
        if (waters.HasRoom(vehicle.CurrentDirection)) hull.SetDirection(vehicle.CurrentDirection);
        else if (!waters.HasRoom(hull.CurrentDirection))
            hull.SetDirection(hull.CurrentDirection is Direction2D.Left or Direction2D.Right ? Direction2D.Up : Direction2D.Left);
    }
}
