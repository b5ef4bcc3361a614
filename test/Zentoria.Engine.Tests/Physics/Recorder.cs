using System.Numerics;
using Zentoria.Engine.Physics;

namespace Zentoria.Engine.Tests.Physics;

/// <summary>Writes contacts down as "enter a b", seen from a.</summary>
sealed class Recorder : IContactListener
{
    readonly List<string> log = [];

    public Action<PhysicsShape, PhysicsShape>? Entered { get; set; }
    public List<Vector2> Points { get; } = [];

    public void OnTriggerEnter(PhysicsShape own, PhysicsShape other)
    {
        log.Add($"enter {own.Owner} {other.Owner}");
        Entered?.Invoke(own, other);
    }

    public void OnTriggerStay(PhysicsShape own, PhysicsShape other) => log.Add($"stay {own.Owner} {other.Owner}");
    public void OnTriggerExit(PhysicsShape own, PhysicsShape other) => log.Add($"exit {own.Owner} {other.Owner}");

    public void OnCollisionEnter(PhysicsShape own, PhysicsShape other, Vector2 point)
    {
        log.Add($"hit {own.Owner} {other.Owner}");
        Points.Add(point);
    }

    public string[] Take()
    {
        var taken = log.Order().ToArray();
        log.Clear();
        return taken;
    }
}
