using System.Numerics;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Physics;

/// <summary>
/// Lets an object move through the world with the colliders on it and beneath it, held back by solid ones. Setting the
/// transform puts it elsewhere at once.
/// </summary>
public sealed class Body : Component
{
    [Authored] bool _isPushable;
    [Authored] Vector2 _velocity;
    bool isSimulated = true;
    bool isLeading;

    internal PhysicsBody Physics { get; }

    public Body() => Physics = new PhysicsBody { Owner = this };

    public Vector2 Position => Physics.Position;

    /// <summary>Units a second, kept until changed.</summary>
    public Vector2 Velocity
    {
        get => _velocity;
        set => Physics.Velocity = _velocity = value;
    }

    /// <summary>Gives way to those who walk against it.</summary>
    public bool IsPushable
    {
        get => _isPushable;
        set => Physics.IsPushable = _isPushable = value;
    }

    /// <summary>When off, the body and its colliders exist for nobody.</summary>
    public bool IsSimulated
    {
        get => isSimulated;
        set
        {
            isSimulated = value;
            Physics.IsSimulated = value && IsActiveAndEnabled;
        }
    }

    /// <summary>Walks there in the next physics step, as far as obstacles allow.</summary>
    /// <param name="findsDoors">Beside the end of a wall it goes round it, as whoever steers it means to.</param>
    public void MoveTo(Vector2 destination, bool findsDoors = false) => Physics.MoveTo(destination, findsDoors);

    protected override void OnCreated()
    {
        (Physics.IsPushable, Physics.Velocity) = (_isPushable, _velocity);
        Follow();
        Object.Moved += Follow;
    }

    protected override void OnEnabled()
    {
        PhysicsSystem.Current.World.Add(Physics);
        Physics.IsSimulated = isSimulated;
    }

    protected override void OnDisabled()
    {
        Physics.IsSimulated = false;
        PhysicsSystem.Current.World.Remove(Physics);
    }

    protected override void OnDestroyed() => Object.Moved -= Follow;

    void Follow()
    {
        if (!isLeading) Physics.Place(Transform.Position.Flat());
    }

    /// <summary>Takes the object along to where the body walked.</summary>
    internal void Lead()
    {
        var place = Transform.Position;
        if (place.Flat() == Physics.Position) return;
        isLeading = true;
        Transform.Position = new Vector3(Physics.Position, place.Z);
        isLeading = false;
    }
}
