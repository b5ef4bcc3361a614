using System.Numerics;

namespace Zentoria.Engine.Physics;

public readonly record struct RayHit(PhysicsShape Shape, Vector2 Point, float Distance);

/// <summary>
/// A flat world of circles and upright boxes without weight: bodies walk and are held back by what is solid, triggers
/// report whatever enters them, other triggers included. Queries fill a list of the caller's, in a stable order.
/// </summary>
public sealed class PhysicsWorld
{
    readonly Grid grid = new();
    readonly ContactTable contacts;
    readonly Walker walker;
    readonly List<PhysicsBody> bodies = [];
    readonly List<PhysicsShape> near = [];
    int lastNumber;

    public PhysicsWorld()
    {
        contacts = new ContactTable(grid);
        walker = new Walker(grid, contacts);
    }

    public IContactListener? Listener { get => contacts.Listener; set => contacts.Listener = value; }

    public IReadOnlyList<PhysicsBody> Bodies => bodies;

    public void Add(PhysicsBody body) => bodies.Add(body);
    public void Remove(PhysicsBody body) => bodies.Remove(body);

    public void Add(PhysicsShape shape)
    {
        if (shape.World != null) throw new InvalidOperationException("The shape is in a world already. Remove it there first.");
        shape.World = this;
        shape.Number = ++lastNumber;
        shape.IsMobile |= shape.Body != null;
        shape.WasChecked = false;
        shape.Body?.Shapes.Add(shape);
        grid.Add(shape);
        contacts.Wait(shape);
    }

    /// <summary>Ends its contacts, then forgets the shape.</summary>
    public void Remove(PhysicsShape shape)
    {
        if (shape.World != this) return;
        grid.Remove(shape);
        shape.Body?.Shapes.Remove(shape);
        shape.World = null;
        contacts.EndAll(shape);
    }

    public void Step(float seconds)
    {
        Move(seconds);
        ReportContacts();
    }

    /// <summary>The first half of a step: every body walks.</summary>
    public void Move(float seconds)
    {
        foreach (var body in bodies) walker.Move(body, seconds);
    }

    /// <summary>The second half: the listener hears what began, what lasts and what ended.</summary>
    public void ReportContacts() => contacts.Check();

    /// <summary>Everything on a ray, nearest first, triggers and what holds its start included.</summary>
    public void Raycast(Vector2 origin, Vector2 direction, float length, LayerMask layers, List<RayHit> hits)
    {
        hits.Clear();
        if (direction == Vector2.Zero) return;
        direction = Vector2.Normalize(direction);
        var end = origin + direction * length;
        foreach (var shape in Near(new Bounds(Vector2.Min(origin, end), Vector2.Max(origin, end))))
            if (layers.Contains(shape.Layer) && Geometry.Ray(shape, origin, direction, length, out var distance))
                hits.Add(new RayHit(shape, origin + direction * distance, distance));
        hits.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Shape.Number.CompareTo(b.Shape.Number));
    }

    public void OverlapCircle(Vector2 center, float radius, LayerMask layers, List<PhysicsShape> found)
    {
        found.Clear();
        foreach (var shape in Near(Bounds.Around(center, new Vector2(radius))))
            if (layers.Contains(shape.Layer) && Vector2.DistanceSquared(shape.ClosestPoint(center), center) <= radius * radius)
                found.Add(shape);
        found.Sort(static (a, b) => a.Number.CompareTo(b.Number));
    }

    /// <summary>Everything whose bounds meet these.</summary>
    public void OverlapBox(Bounds box, LayerMask layers, List<PhysicsShape> found)
    {
        found.Clear();
        foreach (var shape in Near(box))
            if (layers.Contains(shape.Layer)) found.Add(shape);
        found.Sort(static (a, b) => a.Number.CompareTo(b.Number));
    }

    public void OverlapPoint(Vector2 point, LayerMask layers, List<PhysicsShape> found) => OverlapCircle(point, 0, layers, found);

    public bool AreTouching(PhysicsShape a, PhysicsShape b) => ContactTable.AreTouching(a, b);

    List<PhysicsShape> Near(Bounds bounds)
    {
        near.Clear();
        grid.Find(bounds, near);
        return near;
    }

    internal void Moved(PhysicsShape shape)
    {
        grid.Update(shape);
        contacts.Wait(shape);
        contacts.EndBroken(shape);
    }

    /// <summary>For a shape that became something else: all its contacts end, what still touches begins anew.</summary>
    internal void Renew(PhysicsShape shape)
    {
        contacts.Wait(shape);
        contacts.EndAll(shape);
    }
}
