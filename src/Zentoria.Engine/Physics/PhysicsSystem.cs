using System.Numerics;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Physics;

public readonly record struct ColliderHit(Collider Collider, Vector2 Point, float Distance);

/// <summary>
/// The physics of the running application: steps the world, moves the objects and tells their components of contacts.
/// Queries fill a list of the caller's and see every change made so far.
/// </summary>
public sealed class PhysicsSystem : IContactListener
{
    static readonly AppLocal<PhysicsSystem> current = new(() => new PhysicsSystem(App.Current));

    readonly List<RayHit> rayHits = [];
    readonly List<PhysicsShape> shapes = [];

    PhysicsSystem(App app)
    {
        World.Listener = this;
        app.Steps.Add(FramePhase.Physics, () => Step(app.Time.FixedDeltaTime));
    }

    public static PhysicsSystem Current => current.Value;

    internal PhysicsWorld World { get; } = new();

    void Step(float seconds)
    {
        World.Move(seconds);
        for (var i = 0; i < World.Bodies.Count; i++) ((Body)World.Bodies[i].Owner!).Lead();
        World.ReportContacts();
    }

    /// <summary>Everything on a ray, nearest first, triggers and what holds its start included.</summary>
    public void Raycast(Vector2 origin, Vector2 direction, float length, LayerMask layers, List<ColliderHit> hits)
    {
        World.Raycast(origin, direction, length, layers, rayHits);
        hits.Clear();
        foreach (var hit in rayHits) hits.Add(new ColliderHit((Collider)hit.Shape.Owner!, hit.Point, hit.Distance));
    }

    public void OverlapCircle(Vector2 center, float radius, LayerMask layers, List<Collider> found)
    {
        World.OverlapCircle(center, radius, layers, shapes);
        Show(found);
    }

    /// <summary>Everything whose bounds meet these.</summary>
    public void OverlapBox(Bounds box, LayerMask layers, List<Collider> found)
    {
        World.OverlapBox(box, layers, shapes);
        Show(found);
    }

    public void OverlapPoint(Vector2 point, LayerMask layers, List<Collider> found) => OverlapCircle(point, 0, layers, found);

    void Show(List<Collider> found)
    {
        found.Clear();
        foreach (var shape in shapes) found.Add((Collider)shape.Owner!);
    }

    void IContactListener.OnTriggerEnter(PhysicsShape own, PhysicsShape other) =>
        Tell(own, (Collider)other.Owner!, static (component, other) => component.CallTriggerEnter(other));

    void IContactListener.OnTriggerStay(PhysicsShape own, PhysicsShape other)
    {
        var collider = (Collider)own.Owner!;
        if (collider.Object.HasStayListener || collider.Body is { Object.HasStayListener: true })
            Tell(own, (Collider)other.Owner!, static (component, other) => (component as ITriggerStayListener)?.OnTriggerStay(other));
    }

    void IContactListener.OnTriggerExit(PhysicsShape own, PhysicsShape other) =>
        Tell(own, (Collider)other.Owner!, static (component, other) => component.CallTriggerExit(other));

    void IContactListener.OnCollisionEnter(PhysicsShape own, PhysicsShape other, Vector2 point) =>
        Tell(own, new Collision((Collider)other.Owner!, point), static (component, collision) => component.CallCollisionEnter(collision));

    static void Tell<T>(PhysicsShape own, T news, Action<Component, T> call)
    {
        var collider = (Collider)own.Owner!;
        Tell(collider.Object, news, call);
        if (collider.Body is { } body && !ReferenceEquals(body.Object, collider.Object)) Tell(body.Object, news, call);
    }

    /// <summary>The walls of a map are hundreds of colliders on one object, and none of them wants to hear of the others' contacts.</summary>
    static void Tell<T>(SceneObject target, T news, Action<Component, T> call)
    {
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is { IsDestroyed: false } component and not Collider)
                Guard.Run((component, news, call), static x => x.call(x.component, x.news));
    }
}
