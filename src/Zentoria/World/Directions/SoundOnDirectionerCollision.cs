using Zentoria.Engine.Audio;
using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Directions;

/// <summary>Sounds when its owner walks against something in front.</summary>
[Requires(typeof(Collider))]
public sealed class SoundOnDirectionerCollision : Component
{
    /// <summary>Whoever slides along a wall meets its next part sooner.</summary>
    const double pause = .3;

    [Authored] GameSound _collisionSound = null!;

    AudioSource audioSource = null!;
    DirectionDataContainer directionData = null!;
    Vector2 colliderOffset;
    double lastTime = -pause;

    protected override void OnCreated()
    {
        audioSource = GetInParents<AudioSource>()!;
        directionData = GetInParents<DirectionDataContainer>()!;
        colliderOffset = Get<Collider>()!.Offset;
    }

    protected override void OnCollisionEnter(Collision collision)
    {
        var place = Transform.Position.ToVector2() + colliderOffset;
        if (!directionData.IsMoving.Value || !directionData.CurrentDirection.IsFacing(place, collision.Point)) return;
        var now = App.Current.Time.Time;
        if (now - lastTime > pause && !audioSource.IsPlaying) audioSource.PlayGameSound(_collisionSound);
        lastTime = now;
    }
}
