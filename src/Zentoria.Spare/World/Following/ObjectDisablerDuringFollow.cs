namespace Zentoria.World.Following;

/// <summary>Its object is there only while its owner follows nobody.</summary>
public sealed class ObjectDisablerDuringFollow : Component
{
    protected override void OnStart() =>
        GetInParents<TargetFollowWalkerAI>()!.IsFollowingProperty.Subscribe(isFollowing => Object.Active = !isFollowing).AddTo(this);
}
