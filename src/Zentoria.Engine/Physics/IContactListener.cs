using System.Numerics;

namespace Zentoria.Engine.Physics;

/// <summary>Hears of every contact twice, once from each side. It may change the world from inside a call.</summary>
public interface IContactListener
{
    void OnTriggerEnter(PhysicsShape own, PhysicsShape other);
    /// <summary>Each further step in which the contact lasts.</summary>
    void OnTriggerStay(PhysicsShape own, PhysicsShape other);
    void OnTriggerExit(PhysicsShape own, PhysicsShape other);
    /// <summary>Two solid shapes began to touch.</summary>
    void OnCollisionEnter(PhysicsShape own, PhysicsShape other, Vector2 point);
}
