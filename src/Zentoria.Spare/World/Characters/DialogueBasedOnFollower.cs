/*
 * Pairs a dialogue with a follower and the target it must follow.
 */
using Zentoria.World.Following;

namespace Zentoria.World.Characters;

public sealed class DialogueBasedOnFollower : ConditionalDialogue
{
    [Authored] public TargetFollowWalkerAI Follower = null!;
    [Authored] public SceneObject Target = null!;
}
