using System.Numerics;

namespace Zentoria.Engine.Physics;

/// <summary>Something that moves with its shapes: solid ones are held back by the solid shapes of others.</summary>
public sealed class PhysicsBody
{
    Vector2 position;
    bool isSimulated = true;

    public object? Owner { get; init; }

    /// <summary>Units a second, kept until changed.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Gives way to bodies that walk against it, as far as there is room.</summary>
    public bool IsPushable { get; set; }

    /// <summary>Setting it puts the body there at once, whatever stands in the way.</summary>
    public Vector2 Position
    {
        get => position;
        set
        {
            var step = value - position;
            if (step == Vector2.Zero) return;
            Place(value);
            for (var i = 0; i < Shapes.Count; i++) Shapes[i].Center += step;
        }
    }

    /// <summary>When off, neither the body nor its shapes exist for anything else.</summary>
    public bool IsSimulated
    {
        get => isSimulated;
        set
        {
            if (isSimulated == value) return;
            isSimulated = value;
            for (var i = 0; i < Shapes.Count; i++) Shapes[i].World?.Renew(Shapes[i]);
        }
    }

    /// <summary>Walks there during the next step, as far as obstacles allow.</summary>
    /// <param name="findsDoors">Beside the end of a wall it goes round it, as whoever steers it means to.</param>
    public void MoveTo(Vector2 destination, bool findsDoors = false) => (Destination, FindsDoors) = (destination, findsDoors);

    /// <summary>Notes a new position; whoever calls it moves the shapes.</summary>
    internal void Place(Vector2 place)
    {
        position = place;
        Destination = null;
    }

    internal Vector2? Destination { get; set; }
    internal bool FindsDoors { get; private set; }
    internal List<PhysicsShape> Shapes { get; } = [];

    internal void Carry(Vector2 step)
    {
        position += step;
        foreach (var shape in Shapes) shape.Carry(step);
    }
}
