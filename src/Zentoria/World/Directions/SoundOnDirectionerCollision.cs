using Zentoria.Engine.Audio;
using Zentoria.Engine.Physics;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Directions;

/// <summary>Sounds when its owner walks against something in front.</summary>
[Requires(typeof(Collider))]
public sealed class SoundOnDirectionerCollision : Component
{
    [Authored] GameSound _collisionSound = null!;

    AudioSource audioSource = null!;
    DirectionDataContainer directionData = null!;
    Vector2 colliderOffset;

    protected override void OnCreated()
    {
        audioSource = GetInParents<AudioSource>()!;
        directionData = GetInParents<DirectionDataContainer>()!;
        colliderOffset = Get<Collider>()!.Offset;
    }

    protected override void OnCollisionEnter(Collision collision)
    {
        if (audioSource.IsPlaying || !directionData.IsMoving.Value) return;
        var place = Transform.Position.ToVector2() + colliderOffset;
        if (directionData.CurrentDirection.IsFacing(place, collision.Point)) audioSource.PlayGameSound(_collisionSound);
    }
}
